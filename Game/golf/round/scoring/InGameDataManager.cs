using Q4.GAME;

namespace Q4;

/// <summary>The points that shots earn in the current round.</summary>
public sealed partial class InGameDataManager : Singleton<InGameDataManager>
{
    readonly Dictionary<int, ShotPoint> mShotResultInfo = [];

    readonly List<CupInGuide> dicCupInGuide = [];

    protected override void OnInstance()
    {
        dicCupInGuide.AddRange(BinaryParser.StartLoadData<CupInGuide>("CUPIN_GUIDE_data").DistinctBy(static guide => guide.imgTextType));
        foreach (ShotPoint row in BinaryParser.StartLoadData<ShotPoint>("BIRDPOINT_TABLE_data")) mShotResultInfo.TryAdd(row.mId, row);
    }

    /// <summary>Includes the bonuses of the team's abilities. In rounds judged by a server, the server adds them at the end.</summary>
    public float GetShotResultPoint(uint row, eSHOT_COMPENSATION kind) =>
        kind < eSHOT_COMPENSATION.BIRDPOINT_ABILITY && mShotResultInfo.TryGetValue((int)row, out ShotPoint? points)
            ? points.GetPoints(kind) + (Room.Host.Judges ? 0 : bonus.For(kind)) : 0f;

    /// <summary>What a match pays for the player's grade.</summary>
    public IReadOnlyDictionary<eMATCH_GRADE, float> GradeBirdPointInfo =>
        field ??= Matches.GetMatchGrades().ToDictionary(static rule => rule.grade, static rule => (float)rule.birdPoint);

    /// <summary>What a round of the league pays for the player's division.</summary>
    public IReadOnlyDictionary<int, float> SingleModeDivisionInfo =>
        field ??= League.Divisions.ToDictionary(static row => (int)row.division_index, static row => (float)row.birdPoint);

    /// <summary>How often each kind of achievement that earns bird points occurred in the round.</summary>
    public static List<(eSHOT_COMPENSATION Kind, int Count)> GetDetailedMyBirdpointCountRecords(RoundingRecord round, CStage stage)
    {
        var counts = new List<(eSHOT_COMPENSATION, int)>();
        for (eSHOT_COMPENSATION kind = 0; kind < eSHOT_COMPENSATION.TYPE_MAX; kind++)
        {
            counts.Add((kind, kind switch
            {
                eSHOT_COMPENSATION.LONGEST_TEE_SHOT => round.mLongestTeeShotCount,
                eSHOT_COMPENSATION.FIELD_SKILL_GET => round.mSkillGetCount,
                eSHOT_COMPENSATION.FIELD_SKILL_USE => round.mSkillUseCount,
                _ => OnHoles(kind),
            }));
        }
        return counts;

        int OnHoles(eSHOT_COMPENSATION kind) =>
            round.mRecords.HoleRecordsList.Select((hole, i) => CountOn(hole, kind, stage.IsExtraHole(i + 1))).Sum();
    }

    /// <summary>Scores of a play-off earn nothing.</summary>
    static int CountOn(Record hole, eSHOT_COMPENSATION kind, bool playOff) =>
        playOff && kind is >= eSHOT_COMPENSATION.PAR and <= eSHOT_COMPENSATION.HOLEINONE ? 0 : hole.GetRecordValueAsEnum(kind);

    /// <summary>The points that each kind of achievement earned on each hole. Kinds counted per round appear on the first hole.</summary>
    public static List<(eSHOT_COMPENSATION Kind, List<float> Points)> GetDetailedMyBirdpointRecords(RoundingRecord round, CStage stage)
    {
        IReadOnlyList<Record> holes = round.mRecords.HoleRecordsList;
        return [.. GetDetailedMyBirdpointCountRecords(round, stage).Select(entry => (entry.Kind, GetPoints(entry.Kind, entry.Count)))];

        List<float> GetPoints(eSHOT_COMPENSATION kind, int count)
        {
            float pointsEach = CGamePoint.GetGamePointValue(kind);
            bool isCountedPerRound = kind is eSHOT_COMPENSATION.LONGEST_TEE_SHOT
                or eSHOT_COMPENSATION.FIELD_SKILL_GET or eSHOT_COMPENSATION.FIELD_SKILL_USE;
            return [.. holes.Select((hole, i) => pointsEach * (!isCountedPerRound ? CountOn(hole, kind, stage.IsExtraHole(i + 1)) : i == 0
                ? count : 0))];
        }
    }

    /// <summary>The comment for a putt that would give this score. A single random draw decides for all comments.</summary>
    public CupInGuide GetCupInGuideAsConditions(eSCORE score, float remainDistance)
    {
        int roll = RandomSource.Shared.Range(0, 100);
        return dicCupInGuide.Find(guide => guide.Fits(score, remainDistance, roll)) ?? CupInGuide.NULL;
    }
}
