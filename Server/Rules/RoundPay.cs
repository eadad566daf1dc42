using static NetMessage.eSHOT_COMPENSATION;

namespace Plumefrolic.Server;

/// <summary>Calculates the bird points, experience and gold for the good shots of a round.</summary>
sealed class RoundPay
{
    /// <summary>The score of a hole that wasn't finished.</summary>
    public const int NotPlayed = 99;

    const int BestScore = -4;
    const int MaxStrokes = 20;

    /// <summary>The most strokes on an unfinished hole: by then, the other side has won it.</summary>
    const int MaxUnfinishedStrokes = 10;

    const int MaxPar = 5;

    /// <summary>The bonuses for shots. A shot counts at most once in each row.</summary>
    static readonly (eSHOT_COMPENSATION Kind, Func<SCOREINFO, int> Count)[][] ShotBonuses =
    [
        [(NICESHOT, scoreInfo => scoreInfo.niceShotCnt), (PERFECTSHOT, scoreInfo => scoreInfo.perfectShotCnt)],
        [(FAIRWAY, scoreInfo => scoreInfo.fairwayCnt), (GREEN, scoreInfo => scoreInfo.greenCnt), (EDGE, scoreInfo => scoreInfo.edgeCnt)],
        [
            (APPROACH_1, scoreInfo => scoreInfo.approach1), (APPROACH_3, scoreInfo => scoreInfo.approach3),
            (APPROACH_5, scoreInfo => scoreInfo.approach5),
            (APPROACH_7, scoreInfo => scoreInfo.approach7), (APPROACH_10, scoreInfo => scoreInfo.approach10),
            (APPROACH_100, scoreInfo => scoreInfo.approach100),
            (PUTT_1, scoreInfo => scoreInfo.putt1), (PUTT_3, scoreInfo => scoreInfo.putt3), (PUTT_5, scoreInfo => scoreInfo.putt5),
            (PUTT_7, scoreInfo => scoreInfo.putt7), (PUTT_10, scoreInfo => scoreInfo.putt10), (PUTT_100, scoreInfo => scoreInfo.putt100),
        ],
        [(SHUTTLE_1, scoreInfo => scoreInfo.shuttle1), (SHUTTLE_2, scoreInfo => scoreInfo.shuttle2)],
        [(FIELD_SKILL_GET, scoreInfo => scoreInfo.fieldSkillGetCnt)], [(FIELD_SKILL_USE, scoreInfo => scoreInfo.fieldSkillUseCnt)],
    ];

    /// <summary>The bonuses for holes.</summary>
    static readonly (eSHOT_COMPENSATION Kind, Func<SCOREINFO, int> Count)[] HoleBonuses =
    [
        (CHIPIN, scoreInfo => Math.Min(scoreInfo.chipinCnt, scoreInfo.score.Length)),
        (LONGEST_TEE_SHOT, scoreInfo => Math.Min(scoreInfo.longestTeeShotCnt, scoreInfo.score.Length)),
        (PAR, scoreInfo => scoreInfo.score.Count(hole => hole == 0)), (BIRDIE, scoreInfo => scoreInfo.score.Count(hole => hole == -1)),
        (EAGLE, scoreInfo => scoreInfo.score.Zip(scoreInfo.holeInOne).Count(hole => hole is { First: -2, Second: false })),
        (ALBATROSS, scoreInfo => scoreInfo.score.Zip(scoreInfo.holeInOne).Count(hole => hole is { First: <= -3, Second: false })),
        (HOLEINONE, scoreInfo => scoreInfo.score.Zip(scoreInfo.holeInOne).Count(hole => hole is { First: <= -2, Second: true })),
    ];

    /// <exception cref="Refusal">Nobody can have played like this.</exception>
    public int ComputePoints(SINGLE_GAME_RESULT_PACKET_PARAMS result, RoundBonus bonus)
    {
        SCOREINFO scoreInfo = result.singleGameResult.scoreInfo;
        int strokes = scoreInfo.score.Select((hole, index) => CountStrokes(index, hole, result)).Sum();
        bool isValid = GetFinishedScores(scoreInfo).All(static hole => hole is >= BestScore and <= MaxStrokes)
            && ShotBonuses.All(row => row.Sum(kind => kind.Count(scoreInfo)) <= strokes);
        if (!isValid) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        int earned = ShotBonuses.SelectMany(static row => row).Concat(HoleBonuses)
            .Sum(kind => kind.Count(scoreInfo) * (StrokePay.PointsFor(kind.Kind) + bonus.For(kind.Kind)));
        return bonus.AddTo(earned);
    }

    /// <summary>On an unfinished hole, only the reported strokes can have earned a bonus.</summary>
    static int CountStrokes(int index, int score, SINGLE_GAME_RESULT_PACKET_PARAMS result)
    {
        if (score == NotPlayed)
            return index < result.holePlayInfos.Count ? Math.Min(result.holePlayInfos[index].Count, MaxUnfinishedStrokes) : 0;
        int par = index < result.holeInfo.Count ? Stages.GetPar(result.holeInfo[index].courseId) ?? MaxPar : MaxPar;
        return par + score;
    }

    /// <summary>
    /// A score sheet arrives with nine holes. The scores of a full round's second half are calculated from its strokes; a play-off has
    /// none.
    /// </summary>
    public static void Complete(SINGLE_GAME_RESULT_PACKET_PARAMS result, bool isFullRound)
    {
        SCOREINFO scoreInfo = result.singleGameResult.scoreInfo;
        (int Score, bool IsAce)[] furtherHoles = [.. result.holePlayInfos.Zip(result.holeInfo).Skip(SIZE_DEFINE.MAX_SINGLE_GAME_HOLE)
            .Take(SIZE_DEFINE.MAX_SINGLE_GAME_HOLE)
            .Select(hole => isFullRound ? GetScore(hole.First.Count, hole.Second.courseId) : (NotPlayed, false))];
        scoreInfo.score = [.. scoreInfo.score, .. furtherHoles.Select(static hole => hole.Score)];
        scoreInfo.holeInOne = [.. scoreInfo.holeInOne, .. furtherHoles.Select(static hole => hole.IsAce)];
    }

    static (int Score, bool IsAce) GetScore(int strokes, int hole) =>
        strokes > 0 && Stages.GetPar(hole) is { } par ? (strokes - par, strokes == 1) : (NotPlayed, false);

    /// <summary>The scores of the finished holes.</summary>
    public static IEnumerable<int> GetFinishedScores(SCOREINFO scoreInfo) => scoreInfo.score.Where(hole => hole != NotPlayed);

    /// <summary>The strokes over par on the finished holes.</summary>
    public static int TotalScore(SCOREINFO scoreInfo) => GetFinishedScores(scoreInfo).Sum();

    /// <summary>Whether every hole was finished.</summary>
    public static bool IsComplete(SCOREINFO scoreInfo) => GetFinishedScores(scoreInfo).Count() == scoreInfo.score.Length;

    /// <summary>The experience and gold for a round's bird points, with all multipliers.</summary>
    public static (int Exp, Payment Gold) ComputePay(int points, RoundBonus bonus, List<REWARD_APPLY_INFO> multipliers) =>
        (ExpFor(Multiply(points, multipliers, eBOOSTER_REWARD_TYPE.CHAR_EXP), bonus),
            new Payment(eITEM_TYPE.GOLD, GoldFor(Multiply(points, multipliers, eBOOSTER_REWARD_TYPE.GOLD))));

    public static int Multiply(int points, List<REWARD_APPLY_INFO> multipliers, eBOOSTER_REWARD_TYPE reward) =>
        (int)multipliers.Where(entry => entry.rewardType == reward).Aggregate((float)points,
            static (sum, entry) => sum * entry.multipleValue);

    public static int GoldFor(float points) => (int)(points * StrokePay.GoldPerPoint);

    /// <summary>Divides last, to avoid rounding errors: ten and a tenth more must be eleven.</summary>
    public static int ExpFor(float points, RoundBonus bonus) =>
        (int)Math.Min((double)points * (100 + bonus.ExpPercent) * StrokePay.ExpPerPoint / 100, ushort.MaxValue);
}
