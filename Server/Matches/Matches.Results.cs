namespace Plumefrolic.Server;

/// <content>The effects of a match.</content>
sealed partial class Matches
{
    static readonly Payment[] Consolations = [new(eITEM_TYPE.GOLD, 150), new(eITEM_TYPE.SPEND, 1, 12), new(eITEM_TYPE.LUCKYBOX, 1, 490001)];

    readonly IReadOnlyList<TableRow> rewardRows = TableRow.Read("MATCH_REWARD_TABLE");

    readonly Dictionary<string, TableRow> aceBoxes = TableRow.Read("MATCH_CUPIN_BOX_TABLE").ToDictionary(static row => row.Text("GRADE"));

    /// <summary>Gives a box for the first hole-in-one of a day.</summary>
    public List<List<ITEM_INFO>> PayAce(Account account)
    {
        MatchStanding standing = account.Get<MatchStanding>();
        if (standing.Info.lastHoleInOneBoxGainTime.ToDateTime().Date >= clock.Now.Date) return [];
        standing.Info.lastHoleInOneBoxGainTime = clock.Now.DBTIMESTAMP();
        account.All<MatchStanding>().Put(0, standing);
        TableRow row = aceBoxes[$"{standing.Info.grade}"];
        return [[.. Grant.Pay(account, new Payment(eITEM_TYPE.GOLD, row.Int("GOLD")), new Payment(eITEM_TYPE.CASH, row.Int("CASH"))),
            .. PayPrize(account, row, 1)]];
    }

    /// <summary>Counts a completed match.</summary>
    /// <param name="notice">The notice with the points for good shots and the multipliers. The rewards for the match are added to
    /// it.</param>
    public void Finish(Player player, eRESULT result, SINGLE_GAME_RESULT_PACKET_PARAMS match, sGAME_NOT_MATCH_MODE_REWARD notice)
    {
        CloseSeason(player);
        MatchStanding standing = player.Account.Get<MatchStanding>();
        eMATCH_GRADE best = standing.Info.allTimeBestGrade;
        AddResult(player.Account.Key, standing, result);
        if (MatchRules.FirstGoldFor(standing.Info.grade, best) is > 0 and var gold) PayNewGrade(player, standing.Info, gold);
        standing.Records[CurrentSeason].Add(match, result == eRESULT.WINNER);
        TableRow row = rewardRows.First(row => notice.birdPoint <= row.Int("BIRDIE_POINT_MAX"));
        float rate = notice.rewardApplyInfo.Where(static entry => entry.rewardType == eBOOSTER_REWARD_TYPE.COIN)
            .Aggregate(1f, static (rate, entry) => rate * entry.multipleValue);
        notice.coin =
            (ushort)MatchRules.MoveCoinsToBox(standing.Info, (int)(rate * row.Int(result == eRESULT.WINNER ? "COIN_MAX" : "COIN_MIN")),
                clock.Now);
        int underPar = RoundPay.GetFinishedScores(match.singleGameResult.scoreInfo).Count(static hole => hole < 0);
        standing.CupInFlags = underPar;
        player.Account.All<MatchStanding>().Put(0, standing);
        SendStanding(player, standing.Info);
        if (underPar > 0) player.Tell(new sGAME_NOT_REWARD_CUPIN_FLAG { addCupInFlag = (byte)underPar });
        var items =
            new Payment(Enum.Parse<eITEM_TYPE>(row.Text("REWARD_TYPE_1")), Random.Shared.Next(row.Int("MIN_1"), row.Int("MAX_1") + 1),
                row.Int("REWARD_ID_1"));
        var keys = new Payment(eITEM_TYPE.CUPIN_KEY, MatchRules.KeysFor(standing.Info.grade) * underPar);
        notice.rewards.AddRange(Grant.Pay(player.Account, items, keys));
        player.Tell(notice);
        if (result == eRESULT.LOSE) PayConsolation(player, standing);
    }

    /// <summary>Sent before the new grade, which the game then shows together with this reward.</summary>
    static void PayNewGrade(Player player, sCACHE_MATCH_INFO info, int gold)
    {
        Grant.Pay(player.Account, new Payment(eITEM_TYPE.GOLD, gold));
        player.Tell(new sGAME_NOT_MATCH_FIRST_UP_TIER_REWARD
        {
            grade = info.grade, gradeLevel = info.gradeLevel, rewardGold = (ushort)gold,
            remainGold = (int)player.Account.Money(eITEM_TYPE.GOLD),
        });
    }

    /// <summary>Counts a match that the player has left as a defeat.</summary>
    public void GiveUp(Player player)
    {
        CloseSeason(player);
        MatchStanding standing = player.Account.Get<MatchStanding>();
        AddResult(player.Account.Key, standing, eRESULT.LOSE);
        standing.Records[CurrentSeason].Rounds++;
        player.Account.All<MatchStanding>().Put(0, standing);
        SendStanding(player, standing.Info);
    }

    /// <summary>Counts a match for caddies and missions.</summary>
    public static void CountDeeds(Player player, IReadOnlyCollection<eCHAR_TYPE> deck, eRESULT result)
    {
        CaddieRanks.Count(player, deck, eTOTAL_GAME_MODE.MATCH, "PLAY");
        player.Account.ReportDeed(eMISSION_TYPE.MATCH, eMISSION_SUBTYPE.PLAY);
        if (result != eRESULT.WINNER) return;
        CaddieRanks.Count(player, deck, eTOTAL_GAME_MODE.MATCH, "WIN");
        player.Account.ReportDeed(eMISSION_TYPE.MATCH, eMISSION_SUBTYPE.WIN);
    }

    void AddResult(long player, MatchStanding standing, eRESULT result)
    {
        sCACHE_MATCH_INFO info = standing.Info;
        bool isWon = result == eRESULT.WINNER;
        info.ladderPoint = MatchRules.GetPointsAfter(info.ladderPoint, result);
        info.grade = GetGrade(player, info.ladderPoint, CurrentSeason);
        info.lastPlayTime = clock.Now.DBTIMESTAMP();
        if (result is eRESULT.WINNER or eRESULT.LOSE)
            (info.winningStreak, standing.LosingStreak) = isWon
                ? ((ushort)(info.winningStreak + 1), 0) : ((ushort)0, standing.LosingStreak + 1);
        if (isWon) (info.totalWin, info.seasonWinCount) = (info.totalWin + 1, info.seasonWinCount + 1);
        if (result == eRESULT.DRAW) standing.Drawn++;
        info.loseRewardIdx = (byte)(result == eRESULT.LOSE ? (standing.LosingStreak - 1) % Consolations.Length + 1 : 0);
        UpdateBest(info);
        if (!standing.Records.ContainsKey(CurrentSeason)) standing.Records[CurrentSeason] = new MatchRecord();
        standing.Records[CurrentSeason].Points = info.ladderPoint;
        foreach (DateTime old in standing.Records.Keys.Order().SkipLast(KeptSeasons).ToArray())
            if (standing.Records.Remove(old, out MatchRecord? record)) standing.EarlierRounds += record.Rounds;
    }

    public static void UpdateBest(sCACHE_MATCH_INFO info)
    {
        info.bestWinningStreak = Math.Max(info.bestWinningStreak, info.winningStreak);
        info.seasonBestLadderPoint = Math.Max(info.seasonBestLadderPoint, info.ladderPoint);
        info.allTimeBestLadderPoint = info.totalSeasonBestLP = Math.Max(info.allTimeBestLadderPoint, info.ladderPoint);
        if (info.grade > info.bestGrade) info.bestGrade = info.grade;
        if (info.grade > info.allTimeBestGrade) info.allTimeBestGrade = info.totalSeasonBestGrade = info.grade;
    }

    void SendStanding(Player player, sCACHE_MATCH_INFO info)
    {
        player.Tell(new sGAME_NOT_MATCH_INFO_UPDATE { matchInfo = info, remainGold = player.Account.Money(eITEM_TYPE.GOLD) });
        PointsChanged?.Invoke(player);
    }

    /// <summary>Repeats the result of the last match, for a game that hasn't received it.</summary>
    public void ResendStanding(Player player) => SendStanding(player, player.Account.Get<MatchStanding>().Info);

    /// <summary>The reward improves with each consecutive defeat, until it starts from the beginning.</summary>
    static void PayConsolation(Player player, MatchStanding standing) => player.Tell(new sGAME_NOT_MATCH_LOSE_REWARD
    {
        rewards = Grant.Pay(player.Account, Consolations[standing.Info.loseRewardIdx - 1]),
    });
}
