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
        [(NICESHOT, score => score.niceShotCnt), (PERFECTSHOT, score => score.perfectShotCnt)],
        [(FAIRWAY, score => score.fairwayCnt), (GREEN, score => score.greenCnt), (EDGE, score => score.edgeCnt)],
        [
            (APPROACH_1, score => score.approach1), (APPROACH_3, score => score.approach3), (APPROACH_5, score => score.approach5),
            (APPROACH_7, score => score.approach7), (APPROACH_10, score => score.approach10), (APPROACH_100, score => score.approach100),
            (PUTT_1, score => score.putt1), (PUTT_3, score => score.putt3), (PUTT_5, score => score.putt5),
            (PUTT_7, score => score.putt7), (PUTT_10, score => score.putt10), (PUTT_100, score => score.putt100),
        ],
        [(SHUTTLE_1, score => score.shuttle1), (SHUTTLE_2, score => score.shuttle2)],
        [(FIELD_SKILL_GET, score => score.fieldSkillGetCnt)], [(FIELD_SKILL_USE, score => score.fieldSkillUseCnt)],
    ];

    /// <summary>The bonuses for holes.</summary>
    static readonly (eSHOT_COMPENSATION Kind, Func<SCOREINFO, int> Count)[] HoleBonuses =
    [
        (CHIPIN, score => Math.Min(score.chipinCnt, score.score.Length)),
        (LONGEST_TEE_SHOT, score => Math.Min(score.longestTeeShotCnt, score.score.Length)),
        (PAR, score => score.score.Count(hole => hole == 0)), (BIRDIE, score => score.score.Count(hole => hole == -1)),
        (EAGLE, score => score.score.Zip(score.holeInOne).Count(hole => hole is { First: -2, Second: false })),
        (ALBATROSS, score => score.score.Zip(score.holeInOne).Count(hole => hole is { First: <= -3, Second: false })),
        (HOLEINONE, score => score.score.Zip(score.holeInOne).Count(hole => hole is { First: <= -2, Second: true })),
    ];

    /// <exception cref="Refusal">Nobody can have played like this.</exception>
    public int ComputePoints(SINGLE_GAME_RESULT_PACKET_PARAMS result, RoundBonus bonus)
    {
        SCOREINFO score = result.singleGameResult.scoreInfo;
        int strokes = score.score.Select((hole, index) => CountStrokes(index, hole, result)).Sum();
        bool isValid = GetFinishedScores(score).All(static hole => hole is >= BestScore and <= MaxStrokes)
            && ShotBonuses.All(row => row.Sum(kind => kind.Count(score)) <= strokes);
        if (!isValid) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        int earned = ShotBonuses.SelectMany(static row => row).Concat(HoleBonuses)
            .Sum(kind => kind.Count(score) * (StrokePay.PointsFor(kind.Kind) + bonus.For(kind.Kind)));
        return bonus.AddTo(earned);
    }

    /// <summary>On an unfinished hole, only the reported strokes can have earned a bonus.</summary>
    static int CountStrokes(int index, int score, SINGLE_GAME_RESULT_PACKET_PARAMS result)
    {
        if (score == NotPlayed)
            return index < result.holePlayInfos.Count ? Math.Min(result.holePlayInfos[index].Count, MaxUnfinishedStrokes) : 0;
        int par = index < result.holeInfo.Count ? Stages.ParOf(result.holeInfo[index].courseId) ?? MaxPar : MaxPar;
        return par + score;
    }

    /// <summary>
    /// A score sheet arrives with nine holes. The scores of a full round's second half are calculated from its strokes; a play-off has
    /// none.
    /// </summary>
    public static void Complete(SINGLE_GAME_RESULT_PACKET_PARAMS result, bool isFullRound)
    {
        SCOREINFO score = result.singleGameResult.scoreInfo;
        (int Score, bool IsAce)[] furtherHoles = [.. result.holePlayInfos.Zip(result.holeInfo).Skip(SIZE_DEFINE.MAX_SINGLE_GAME_HOLE)
            .Take(SIZE_DEFINE.MAX_SINGLE_GAME_HOLE)
            .Select(hole => isFullRound ? ScoreOf(hole.First.Count, hole.Second.courseId) : (NotPlayed, false))];
        score.score = [.. score.score, .. furtherHoles.Select(static hole => hole.Score)];
        score.holeInOne = [.. score.holeInOne, .. furtherHoles.Select(static hole => hole.IsAce)];
    }

    static (int Score, bool IsAce) ScoreOf(int strokes, int hole) =>
        strokes > 0 && Stages.ParOf(hole) is { } par ? (strokes - par, strokes == 1) : (NotPlayed, false);

    /// <summary>The scores of the finished holes.</summary>
    public static IEnumerable<int> GetFinishedScores(SCOREINFO score) => score.score.Where(hole => hole != NotPlayed);

    /// <summary>The strokes over par on the finished holes.</summary>
    public static int TotalScore(SCOREINFO score) => GetFinishedScores(score).Sum();

    /// <summary>Whether every hole was finished.</summary>
    public static bool IsComplete(SCOREINFO score) => GetFinishedScores(score).Count() == score.score.Length;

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
