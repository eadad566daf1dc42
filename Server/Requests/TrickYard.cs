/*
 * Checks, scores and pays for rounds of the tricks, and sells further tries. The tables are read
 * once, when the object is created; what changes is kept in the account, as a LEARNING_MODE_INFO
 * for a trick's tries and open level and a LEARNING_MODE_CLEAR_INFO for the best grade of a level.
 * CheckStart guards the start of a round, GetResult turns its score sheet into one number, and Pay
 * turns such a number into grades and rewards, while Abandon handles a round that was left.
 * Starting and buying go by the clock, but Pay and Abandon go by the time at which the round
 * began.
 */
using System.Globalization;

namespace Plumefrolic.Server;

/// <summary>
/// The tricks, which are open at certain times. A round counts for the period in which it was started. It uses up one try and pays for its
/// grade, and more when a grade is reached for the first time.
/// </summary>
sealed class TrickYard(TimeProvider clock)
{
    const int Balls = 3, NoGrade = 0, MillimetresPerMetre = 1000;

    /// <summary>Scores are relative to par, but the score that a level demands is an <see cref="eSCORE"/>.</summary>
    const int Par = (int)eSCORE.SCORE_PAR, NotPlayed = 99;

    readonly Dictionary<long, Trick> tricks = ReadTricks();
    readonly Dictionary<(long Group, int Level), Level> levels = TableRow.Read("LEARNING_MODE_GAME_TABLE")
        .ToDictionary(static row => ((long)row.Int("gameGroup"), row.Int("level")), static row => new Level(row));
    /// <summary>
    /// A lookup gives an empty sequence for an unknown group, so such a level simply has no grade
    /// to reach.
    /// </summary>
    readonly ILookup<int, Grade> grades = TableRow.Read("LEARNING_MODE_GAME_RULE_TABLE")
        .ToLookup(static row => row.Int("resultGroup"), static row => new Grade(row));
    readonly Dictionary<int, TableRow> rewards = TableRow.Read("LEARNING_MODE_REWARD_TABLE").ToDictionary(static row => row.Int("ID"));

    readonly TrickDays days = new();

    sealed record Trick(LearningTimes Times, byte Attempts, int AttemptsPerPurchase, int MaxPurchases, Payment Price);

    sealed class Level(TableRow row)
    {
        public bool IsNearPin { get; } = row.Text("gameRule") == "NEARPIN";

        public eSCORE RequiredScore { get; } = Enum.Parse<eSCORE>(row.Text("holeScore"));

        public int GradeGroup { get; } = row.Int("result_Group");

        public int GradeForNextLevel { get; } = row.Int("open_result_grade");
    }

    /// <summary>
    /// Near-pin levels compare the result with Max, which is in metres; the others compare it with
    /// Min, a number of holes.
    /// </summary>
    sealed class Grade(TableRow row)
    {
        public int Number { get; } = row.Int("resultGrade");

        public int Min { get; } = row.Int("min");

        public int Max { get; } = row.Int("Max");

        public int RewardId { get; } = row.Int("reward");
    }

    static Dictionary<long, Trick> ReadTricks()
    {
        IReadOnlyList<TableRow> rows = TableRow.Read("LEARNING_MODE_TABLE");
        // The cycle is as long as the highest openOrder of a weekly trick: orders 1, 2 and 3 give
        // 3 weeks. Max would throw if there were no weekly trick, hence the default of 1.
        int cycleWeeks = rows.Where(static row => row.Text("gameType") == $"{LEARNING_MODE_TYPE.WEEKLY}")
            .Select(static row => row.Int("openOrder")).DefaultIfEmpty(1).Max();
        return rows.ToDictionary(static row => (long)row.Int("gameGroup"), row => new Trick(
            GetTimes(row, cycleWeeks), (byte)row.Int("enterResetCount"), row.Int("enterBuyResetCount"), row.Int("enterBuyLimite"),
            new Payment(Enum.Parse<eITEM_TYPE>(row.Text("enterBuyType")), row.Int("enterBuyCost"))));
    }

    /// <summary>
    /// The two lists of days and lengths are paired by position, and Zip stops at the end of the
    /// shorter one: "2 5" with two lengths gives day 2 the first and day 5 the second.
    /// </summary>
    static LearningTimes GetTimes(TableRow row, int cycleWeeks) => new()
    {
        Type = Enum.Parse<LEARNING_MODE_TYPE>(row.Text("gameType")),
        Begin = DateTime.Parse(row.Text("strScheduleStartTime"), CultureInfo.InvariantCulture),
        End = DateTime.Parse(row.Text("strScheduleEndTime"), CultureInfo.InvariantCulture),
        OpensAt = TimeSpan.Parse(row.Text("strStartTime"), CultureInfo.InvariantCulture),
        Days = [.. row.Text("openWeek").Split(' ').Zip(row.Text("strOpenTime").Split(' '),
            static (day, length) => (int.Parse(day, CultureInfo.InvariantCulture), LearningTimes.ReadLength(length)))],
        WeekInCycle = row.Int("openOrder"),
        CycleWeeks = cycleWeeks,
        DayOfMonth = row.Int("openDate"),
    };

    /// <exception cref="Refusal">There is no such trick.</exception>
    Trick Find(long group) => tricks.GetValueOrDefault(group)
        ?? throw new Refusal(eNETWORK_ERROR_MSG.NERR_LEARNING_MODE_NOT_EXIST_GROUP_ID);

    bool IsOpen(Trick trick) => trick.Times.IsOpen(clock.Now) && trick.Times.GetSchedule(clock.Now).IsOpen(clock.Now);

    /// <summary>
    /// The stored record is null for a trick without one. A caller that changes the result has to
    /// Put it into the account.
    /// </summary>
    static LEARNING_MODE_INFO InfoAt(Account account, long group, Trick trick, DateTime time) =>
        trick.Times.GetInfo(group, account.All<LEARNING_MODE_INFO>()[group], trick.Attempts, time);

    public void List(Player player, sGAME_REQ_LEARNING_MODE_INFO request, sGAME_ANS_LEARNING_MODE_INFO answer)
    {
        // Closed tricks are listed, too.
        answer.learningModeInfos.AddRange(tricks.Select(trick => InfoAt(player.Account, trick.Key, trick.Value, clock.Now)));
        answer.clearInfos.AddRange(player.Account.All<LEARNING_MODE_CLEAR_INFO>()
            .Where(levelResult => IsValid(player.Account, levelResult, clock.Now)));
    }

    /// <summary>Results of an earlier week or month are no longer valid.</summary>
    bool IsValid(Account account, LEARNING_MODE_CLEAR_INFO levelResult, DateTime now) =>
        tricks.TryGetValue(levelResult.groupId, out Trick? trick)
        && (!trick.Times.RestartsAtFirstLevel || account.All<LEARNING_MODE_INFO>()[levelResult.groupId] is { } info
            && !trick.Times.IsOver(info, now));

    public void Buy(Player player, sGAME_REQ_LEARNING_MODE_PURCHASE_ENTRY request, sGAME_ANS_LEARNING_MODE_PURCHASE_ENTRY answer)
    {
        Trick trick = Find(request.groupId);
        LEARNING_MODE_INFO info = InfoAt(player.Account, request.groupId, trick, clock.Now);
        // Tries can be bought only when none are left, because the purchase sets the count instead
        // of adding to it.
        if (info.currentEntryCnt > 0 || info.purchaseEntryCnt >= trick.MaxPurchases || !IsOpen(trick))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_LEARNING_MODE_NOT_PURCHASE_ENTRY);
        // Payment comes first, so that a refusal here leaves the tries and the number of purchases
        // as they were.
        answer.remainMoney = Checkout.Take(player.Account, trick.Price.Kind, trick.Price.Count);
        info.currentEntryCnt = (byte)trick.AttemptsPerPurchase;
        info.purchaseEntryCnt++;
        player.Account.All<LEARNING_MODE_INFO>().Put(request.groupId, info);
        (answer.groupId, answer.purchaseEntryCnt, answer.remainMoneyType) = (request.groupId, info.currentEntryCnt, trick.Price.Kind);
    }

    /// <exception cref="Refusal">The level can't be played now.</exception>
    public void CheckStart(Account account, long group, int level)
    {
        Trick trick = Find(group);
        if (!IsOpen(trick)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_LEARNING_MODE_TIME_PASSED);
        LEARNING_MODE_INFO info = InfoAt(account, group, trick, clock.Now);
        // Lower levels can be repeated. The second check also keeps out levels that would make the
        // lookups in GetResult and Pay throw.
        if (level > info.modeLevel || !levels.ContainsKey((group, level)))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        // The try is only checked here. UseAttempt takes it when the round is paid or abandoned.
        if (info.currentEntryCnt == 0) throw new Refusal(eNETWORK_ERROR_MSG.NERR_LEARNING_MODE_NOT_ENOUGH_ENTRY);
    }

    /// <summary>
    /// In near-pin levels, the score sheet holds each ball's distance to the pin instead of scores. The distances are replaced, so that the
    /// sheet shows no finished hole.
    /// </summary>
    /// <returns>
    /// The total distance of all balls in millimetres, or the number of holes that were good enough; null if the round wasn't finished.
    /// </returns>
    public int? GetResult(OpenRound round, SCOREINFO scoreInfo)
    {
        Level level = levels[(round.Trick, round.TrickLevel)];
        // With par as the required score the limit is 0, so the scores 0, 1, -1 and 99 give 2
        // holes. Such levels don't return null, even if holes are missing.
        if (!level.IsNearPin) return scoreInfo.score.Count(score => score != NotPlayed && score <= (int)level.RequiredScore - Par);
        // The range makes a copy, which has to happen before the sheet is overwritten. A second
        // call with the same sheet would read 99 as each distance.
        int[] balls = scoreInfo.score[..Balls];
        Array.Fill(scoreInfo.score, NotPlayed);
        Array.Clear(scoreInfo.holeInOne);
        // The upper bound keeps the sum of three balls within an int. Distances of 1200, 3400 and
        // 800 give 5400; a single negative one gives null.
        return balls.All(static ball => ball is >= 0 and < int.MaxValue / Balls) ? balls.Sum() : null;
    }

    /// <summary>
    /// A player who leaves a round keeps the try, unless the result is already certain: all balls have been played, or a hole wasn't good
    /// enough.
    /// </summary>
    public void Abandon(Account account, OpenRound round, SCOREINFO scoreInfo)
    {
        // the trick may have been removed since
        if (!levels.TryGetValue((round.Trick, round.TrickLevel), out Level? level) || !tricks.TryGetValue(round.Trick, out Trick? trick))
            return;
        // A null result isn't greater than 0, so that round stays undecided. In the other levels,
        // unplayed holes must be skipped, because their 99 would look like a failed hole.
        bool isDecided = level.IsNearPin ? GetResult(round, scoreInfo) > 0
            : scoreInfo.score.Any(score => score != NotPlayed && score > (int)level.RequiredScore - Par);
        if (!isDecided) return;
        // This has to run before the new info is stored, because IsValid judges the old results by
        // the stored one.
        DeleteEarlierResults(account, round);
        LEARNING_MODE_INFO info = InfoAt(account, round.Trick, trick, round.Begun);
        UseAttempt(info, round);
        account.All<LEARNING_MODE_INFO>().Put(round.Trick, info);
    }

    /// <summary>
    /// Keys are distinct for levels from 0 to 254; group 2, level 3 gives 513. Results that are
    /// already stored can be found only with the same formula.
    /// </summary>
    static long GetKey(long group, int level) => group * byte.MaxValue + level;

    /// <summary>The first round in a new week or month deletes the results of the previous one.</summary>
    void DeleteEarlierResults(Account account, OpenRound round)
    {
        RecordSet<LEARNING_MODE_CLEAR_INFO> levelResults = account.All<LEARNING_MODE_CLEAR_INFO>();
        // ToArray finishes the search before the first removal changes the set that is being
        // searched.
        foreach (LEARNING_MODE_CLEAR_INFO levelResult in levelResults.Where(levelResult => levelResult.groupId == round.Trick
            && !IsValid(account, levelResult, round.Begun)).ToArray())
            levelResults.Remove(GetKey(levelResult.groupId, levelResult.level));
    }

    static void UseAttempt(LEARNING_MODE_INFO info, OpenRound round)
    {
        // The count is a byte, so subtracting 1 from 0 would wrap around to 255.
        info.currentEntryCnt -= Math.Min(info.currentEntryCnt, (byte)1);
        info.lastPlayedDate = round.Begun.DBTIMESTAMP();
    }

    /// <summary>
    /// A null result reaches no grade, because comparisons with null are false, but the round still
    /// uses up a try.
    /// </summary>
    public sGAME_NOT_LEARNING_MODE_RESULT Pay(Account account, OpenRound round, int? trickResult)
    {
        (Trick trick, Level level) = (tricks[round.Trick], levels[(round.Trick, round.TrickLevel)]);
        // Must come before the previous best is read. Once an outdated result is gone, its grades
        // count as new and pay their first rewards again.
        DeleteEarlierResults(account, round);
        LEARNING_MODE_INFO info = InfoAt(account, round.Trick, trick, round.Begun);
        // Several grades can be reached at once, and the one with the highest number counts. MaxBy
        // returns null if there is none.
        Grade? grade = grades[level.GradeGroup].Where(IsReached).MaxBy(static grade => grade.Number);
        long clearKey = GetKey(round.Trick, round.TrickLevel);
        int previousBest = account.All<LEARNING_MODE_CLEAR_INFO>()[clearKey]?.grade ?? NoGrade, reachedGrade = grade?.Number ?? NoGrade;
        UseAttempt(info, round);
        // Only the highest open level can open another one; repeating a lower level doesn't.
        bool hasOpenedNext = reachedGrade >= level.GradeForNextLevel && round.TrickLevel == info.modeLevel;
        if (hasOpenedNext && levels.ContainsKey((round.Trick, round.TrickLevel + 1))) info.modeLevel++;
        // A worse round doesn't lower the stored grade.
        info.modeGrade = (byte)Math.Max(previousBest, reachedGrade);
        account.All<LEARNING_MODE_INFO>().Put(round.Trick, info);
        var result = new sGAME_NOT_LEARNING_MODE_RESULT
        {
            modeInfo = info,
            clearInfo = new LEARNING_MODE_CLEAR_INFO { groupId = round.Trick, level = (byte)round.TrickLevel, grade = info.modeGrade },
        };
        account.All<LEARNING_MODE_CLEAR_INFO>().Put(clearKey, result.clearInfo);
        // Paid for the grade of this round, even if it isn't better than the previous best.
        if (grade is not null) result.mainRewardInfo.Add(Grant.Pay(account, RepeatableRewards(rewards[grade.RewardId], round.Begun)));
        // Skipped grades are paid as well: going from grade 1 to grade 3 gives the first rewards
        // of grades 2 and 3.
        Payment[] first = [.. grades[level.GradeGroup].Where(newGrade => newGrade.Number > previousBest && newGrade.Number <= reachedGrade)
            .Select(newGrade => FirstReward(rewards[newGrade.RewardId]))];
        if (first.Length > 0) result.subRewardInfo.Add(Grant.Pay(account, first));
        return result;

        // A Max of 5 allows a total of 5000 millimetres, so 5400 misses it.
        bool IsReached(Grade grade) => level.IsNearPin ? trickResult <= grade.Max * MillimetresPerMetre : trickResult >= grade.Min;
    }

    /// <summary>
    /// The bonus depends on when the round started, not on when it is paid.
    /// </summary>
    IEnumerable<Payment> RepeatableRewards(TableRow row, DateTime startTime) => Enumerable.Range(1, 3)
        .Select(number => days.ApplyBonus(row.Int("event_group"),
            Prices.Of(row, $"reward_Type_{number}", $"reward_ID_{number}", $"reward_Count_{number}"), startTime));

    static Payment FirstReward(TableRow row) => Prices.Of(row, "first_reward_Type", "first_reward_ID", "first_reward_Count");
}
