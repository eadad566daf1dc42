namespace Plumefrolic.Server;

/// <summary>
/// The tour: a day of rounds against twenty-nine rivals. The best round counts. At the end, the rank brings a reward, and may lead up or
/// down a tier.
/// </summary>
sealed class Tours(TourRounds rounds, Levels levels, TimeProvider clock)
{
    const byte LowestTier = 3;

    readonly IReadOnlyList<TableRow> courses = TableRow.Read("TOUR_COURSE_TABLE");
    readonly IReadOnlyList<TableRow> rules = TableRow.Read("TOUR_RULE_TABLE");
    readonly IReadOnlyList<TableRow> rewards = TableRow.Read("TOUR_REWARD_TABLE");

    static IEnumerable<TableRow> RowsFor(IReadOnlyList<TableRow> table, TOUR_INFO tour) =>
        table.Where(row => row.Text("GRADE") == $"{(eTOUR_GRADE)tour.grade}" && row.Int("TIER") == tour.tier);

    /// <summary>A tour that starts in the future was created while the clock was wrong.</summary>
    bool HasEnded(TOUR_INFO tour) => clock.Now >= tour.endTime.ToDateTime() || tour.startTime.ToDateTime() > clock.LatestValidDate;

    public void GetInfo(Player player, sGAME_REQ_TOUR_INFO request, sGAME_ANS_TOUR_INFO answer) =>
        (answer.tourInfo, answer.tourUniqueIdGroup) = Describe(player.Account.Get<TOUR_INFO>());

    static (TOUR_INFO Tour, long[] Rivals) Describe(TOUR_INFO tour) => tour.tourUniqueId == 0
        ? (tour, new long[SIZE_DEFINE.MAX_TOUR_RANK_COUNT])
        : (tour, [.. Enumerable.Range(0, SIZE_DEFINE.MAX_TOUR_RANK_COUNT).Select(TourPeriod.Of(tour.tourUniqueId).GetRivalId)]);

    /// <summary>Pays out the previous tour, if there was one and it has ended, and starts the next.</summary>
    public void StartTour(Player player, sGAME_REQ_TOUR_START request, sGAME_ANS_TOUR_START answer)
    {
        TOUR_INFO last = player.Account.Get<TOUR_INFO>();
        (eTOUR_GRADE grade, byte tier) = (eTOUR_GRADE.JUNIOR, LowestTier);
        if (last.tourUniqueId != 0)
        {
            if (!HasEnded(last)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_TOUR_NOT_FINISH);
            int rank = GetRank(last);
            Pay(player, last, rank, answer);
            (grade, tier) = NextTier(last, rank, player.Account.Get<MatchStanding>().Info.allTimeGradeRewardProgress);
        }
        var period = TourPeriod.StartAt(clock.Now, grade, tier);
        var next = new TOUR_INFO
        {
            tourUniqueId = period.Id,
            grade = (byte)grade,
            tier = tier,
            tourScore = SIZE_DEFINE.TOUR_DEFAULT_SCORE,
            startTime = period.Start.DBTIMESTAMP(),
            endTime = period.End.DBTIMESTAMP(),
            lastTourPlayTime = last.lastTourPlayTime,
            turn = (ushort)(last.turn + 1),
        };
        next.courseId = (ushort)RowsFor(courses, next).First().Int("COURSE_ID");
        player.Account.All<TOUR_INFO>().Put(0, next);
        (answer.tourInfo, answer.tourUniqueIdGroup) = Describe(next);
    }

    /// <summary>A player without a finished round is last.</summary>
    int GetRank(TOUR_INFO tour) => TourResult.BestOf(tour) is { IsPlayed: true } own
        ? 1 + rounds.GetRivals(TourPeriod.Of(tour.tourUniqueId)).Count(rival => rival.Result.Beats(own))
        : SIZE_DEFINE.MAX_TOUR_RANK_COUNT + 1;

    void Pay(Player player, TOUR_INFO tour, int rank, sGAME_ANS_TOUR_START answer)
    {
        TableRow? row = RowsFor(rewards, tour).FirstOrDefault(row => rank >= row.Int("RANK_MIN") && rank <= row.Int("RANK_MAX"));
        if (tour.charCnt == 0 || row is null) return;
        var payment = new Payment(Enum.Parse<eITEM_TYPE>(row.Text("RANKING_REWARD_TYPE")), row.Int("RANKING_REWARD_COUNT"),
            row.Int("RANKING_REWARD_ID"));
        answer.rankingReward = Grant.Pay(player.Account, payment).Single();
        answer.rewardExp = row.Int("RANKING_REWARD_EXP");
        (answer.charCnt, answer.charDeck, answer.caddieDeck) = (tour.charCnt, tour.charDeck, tour.caddieDeck);
        levels.AddExp(player, tour.charDeck[..tour.charCnt].Select(golfer => (eCHAR_TYPE)golfer), answer.rewardExp);
    }

    /// <summary>Tier 1 is the highest of a grade.</summary>
    /// <param name="progress">The player's progress in ranked matches, which some tiers require for promotion.</param>
    (eTOUR_GRADE Grade, byte Tier) NextTier(TOUR_INFO tour, int rank, int progress)
    {
        var grade = (eTOUR_GRADE)tour.grade;
        TableRow rule = RowsFor(rules, tour).First();
        int promotionRank = rule.Int("TIER_UP_RANK"), demotionRank = rule.Int("TIER_DOWN_RANK");
        if (rank <= promotionRank && rule.Int("TIER_UP_MATCH_PROGRESS") > progress) return (grade, tour.tier);
        if (rank <= promotionRank) return tour.tier > 1 ? (grade, (byte)(tour.tier - 1)) : (grade + 1, LowestTier);
        if (demotionRank != 0 && rank >= demotionRank)
            return tour.tier < LowestTier ? (grade, (byte)(tour.tier + 1)) : (grade - 1, (byte)1);
        return (grade, tour.tier);
    }

    /// <summary>Counts a new round of the tour.</summary>
    /// <param name="golferCount">The number of golfers taking part.</param>
    /// <returns>The number of rounds played in this tour so far.</returns>
    public byte StartRound(Account account, int golferCount)
    {
        TOUR_INFO tour = account.Get<TOUR_INFO>();
        if (tour.tourUniqueId == 0) throw new Refusal(eNETWORK_ERROR_MSG.NERR_TOUR_NOT_START);
        if (HasEnded(tour)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_TOUR_FINISH);
        int limit = RowsFor(rules, tour).First().Int("PLAY_COUNT");
        if (limit >= 0 && tour.playCnt >= limit) throw new Refusal(eNETWORK_ERROR_MSG.NERR_TOUR_PLAY_COUNT);
        TableRow course = RowsFor(courses, tour).First();
        if (golferCount < course.Int("NEED_CHARACTER_MIN") || golferCount > course.Int("NEED_CHARACTER_MAX"))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        account.Change<TOUR_INFO>(changed =>
            (changed.playCnt, changed.lastTourPlayTime) = ((byte)(changed.playCnt + 1), clock.Now.DBTIMESTAMP()));
        return account.Get<TOUR_INFO>().playCnt;
    }

    /// <summary>
    /// Keeps the round if it is the best so far, or equally good with fewer golfers. A round that ends after the tour doesn't count.
    /// </summary>
    public void Finish(Account account, sGAME_ANS_SINGLE_GAME_RESULT result)
    {
        TOUR_INFO tour = account.Get<TOUR_INFO>();
        TourResult newResult = new(result.totalScore, result.birdPoint), best = TourResult.BestOf(tour);
        bool isBetter = newResult.Beats(best) || newResult == best && result.charCnt < tour.charCnt;
        if (HasEnded(tour) || !isBetter) return;
        account.Change<TOUR_INFO>(changed =>
        {
            (changed.tourScore, changed.charCnt) = ((short)result.totalScore, result.charCnt);
            changed.birdPoint = (ushort)Math.Min(result.birdPoint, ushort.MaxValue);
            for (int i = 0; i < result.charDeck.Count; i++) changed.charDeck[i] = (byte)result.charDeck[i];
        });
        TourRounds.SaveResult(account, clock.Now);
    }
}
