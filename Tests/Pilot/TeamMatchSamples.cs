/*
 * Builds the metadata for two team match screens out of a few constants. FindMetadata chooses by
 * screen name: the ready screen gets two teams with unplayed holes, the running match gets a shot
 * list for each side. The position of a hole in HoleIds selects its golfer and its score. Stage,
 * hole and collision data must be loaded before a call, because the lookups take their results as
 * present.
 */
using System.Numerics;
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>A sample team match for the screens that show one: its beginning, and its fourth hole.</summary>
static class TeamMatchSamples
{
    /// <summary>
    /// After three holes the scores below add up to -1 for our team and +1 for theirs, though shots
    /// are made for all nine holes.
    /// </summary>
    const int StageId = 1015, PlayedHoleCount = 3;

    /// <summary>
    /// Golfers take the holes in turn, so D01 meets D04, D02 meets D03, and D03 meets D02. This
    /// order and the equal lengths keep a golfer from meeting himself.
    /// </summary>
    static readonly eCHAR_TYPE[] OurGolfers = [eCHAR_TYPE.D01, eCHAR_TYPE.D02, eCHAR_TYPE.D03],
        TheirGolfers = [eCHAR_TYPE.D04, eCHAR_TYPE.D03, eCHAR_TYPE.D02];

    /// <summary>Strokes over par on each hole, for each team.</summary>
    static readonly int[] OurScores = [0, -1, 0, 1, 0, -1, 0, 0, 0], TheirScores = [0, 0, 1, 0, -1, 0, 0, 1, 0];

    /// <returns>Null for a screen that shows no match.</returns>
    public static Metadata? FindMetadata(string screen) => screen switch
    {
        "UI_TEAMMATCH_READY" => new Metadata
        {
            { "STAGE_KEY", StageId }, { "BLUE_USERINFO", CreateTeam("Larks", 1240, OurGolfers) }, { "RED_USERINFO", Opponent },
            { "BLUE_SIMULATOR_INFO_KEY", CreateUnplayedHoles(OurGolfers) }, { "RED_SIMULATOR_INFO_KEY", CreateUnplayedHoles(TheirGolfers) },
        },
        "UI_TEAMMATCH_INGAME_New" => new Metadata
        {
            {
                "TEAM_MATCH_SIMULATOR_DATA", new TeamMatchLocalSaveData
                {
                    StageID = StageId, PlayHoleCount = PlayedHoleCount,
                    BlueData = CreatePlayedMatch("Larks", 1240, OurGolfers, OurScores),
                    RedData = CreatePlayedMatch("Britta", 1310, TheirGolfers, TheirScores),
                }
            },
        },
        _ => null,
    };

    public static TeamMatchUserInfo Opponent => CreateTeam("Britta", 1310, TheirGolfers);

    /// <summary>
    /// Only as many holes as there are scores, so that scores[hole] stays in range. A stage with
    /// fewer than nine holes throws here.
    /// </summary>
    static uint[] HoleIds => CStageData.Instance.GetStage(StageId)!.mCourseID_Array[..OurScores.Length];

    static TeamMatchUserInfo CreateTeam(string name, int points, eCHAR_TYPE[] golfers) => new()
    {
        userName = name, ladderPoint = points, rank = points / 100, overall = points * 2, firstCharacter = golfers[0],
    };

    /// <summary>
    /// The hole counts from zero and wraps around the team: with three golfers, hole 4 goes to the
    /// one at position 1.
    /// </summary>
    static FriendCharacterProfile CreateGolfer(eCHAR_TYPE[] golfers, int hole) => new()
    {
        charType = golfers[hole % golfers.Length], level = 12
    };

    static PLAY_DECK_INFO CreateDeck(eCHAR_TYPE[] golfers, int hole) => CharacterSlotManager.ConvertDeckInfo(CreateGolfer(golfers, hole));

    static List<TeamMatchManager.SimulationData> CreateUnplayedHoles(eCHAR_TYPE[] golfers) =>
        [.. HoleIds.Select((id, hole) => new TeamMatchManager.SimulationData(false, id, 0, CreateDeck(golfers, hole),
            CreateGolfer(golfers, hole)))];

    static TeamMatchSimulationData CreatePlayedMatch(string name, int points, eCHAR_TYPE[] golfers, int[] scores) => new()
    {
        UserInfo = CreateTeam(name, points, golfers), StageIndex = StageId,
        ShotDatas = [.. HoleIds.Select((id, hole) => CreatePlayedHole(id, CreateDeck(golfers, hole), scores[hole]))],
    };

    /// <summary>Makes a hole that is played straight to the green, with as many putts as the score needs.</summary>
    static TeamMatchShotData CreatePlayedHole(uint id, PLAY_DECK_INFO golfer, int score)
    {
        Hole hole = CCourseData.Instance.GetHoleByID(id)!;
        CourseCollisionData collisionData = CourseCollisionDataManager.Instance.GetCourseData(hole.mSceneName)!;
        (Vector3 tee, Vector3 cup) = (collisionData.m_TeePosition[0].matrix.GetPosition(),
            collisionData.m_HolePosition[0].matrix.GetPosition());
        // Par allows two putts, and the score changes only their number: a par 4 has two strokes
        // to the green, then two putts at 0 or one at -1. Par must be above 2, or the division in
        // GetBallPosition has a zero divisor.
        int strokes = hole.mPar + score, strokesToGreen = hole.mPar - 2;
        var played = new TeamMatchShotData { MatchShotBase = { CourseId = id, DeckInfo = golfer, TeePos = tee, HolePos = cup } };
        // On a par 4 played in four, stroke 1 is a TEE_SHOT to the fairway, 2 an APPROACH to the
        // green, 3 and 4 are PUTTING. On a par 3 the first stroke is already the APPROACH.
        for (int i = 1; i <= strokes; i++)
            played.ShotDatas.Add(new TeamMatchShotInfo
            {
                ShotInfoType = i > strokesToGreen ? eShotInfoType.PUTTING : i == strokesToGreen ? eShotInfoType.APPROACH
                    : eShotInfoType.TEE_SHOT,
                StartPos = GetBallPosition(i - 1), EndPos = GetBallPosition(i), RemainDist = Vector3.Distance(GetBallPosition(i), cup),
                ShotImpactResult = eIMPACT_ZONE.NICE, IsHoleOut = i == strokes,
                EndTerrainType = i >= strokesToGreen ? eTERRAIN_TYPE.GREEN : eTERRAIN_TYPE.FAIRWAY,
            });
        return played;

        // The last stroke is tested first, so it ends exactly in the cup with no distance left.
        // Others lie on the straight line from the tee, on a par 4 at 0.5 and then 0.98; the cap
        // leaves a distance to putt.
        Vector3 GetBallPosition(int stroke) =>
            stroke == strokes ? cup : Vector3.Lerp(tee, cup, MathF.Min((float)stroke / strokesToGreen, 0.98f));
    }
}
