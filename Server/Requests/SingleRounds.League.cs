namespace Plumefrolic.Server;

/// <content>Rounds of the single league. They are handled like all others, but have their own messages.</content>
sealed partial class SingleRounds
{
    public void Start(Player player, sGAME_REQ_SINGLE_LEAGUE_GAME_START request, sGAME_ANS_SINGLE_LEAGUE_GAME_START answer)
    {
        (int group, int index, int money) = leagues.StartRound(player.Account, request);
        if (request.friendVexaKey != 0) Friends.BorrowGolfer(player.Account, request.friendVexaKey);
        var round = new sGAME_ANS_SINGLE_GAME_START();
        Start(player, new SINGLE_GAME_START_PACKET_PARAMS
        {
            modeType = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE,
            actId = index,
            charDeck = request.charDeck,
        }, round);
        player.Account.Change<OpenRound>(changed =>
            (changed.LeagueSeason, changed.LeagueGroup, changed.HasGuest) = (request.seasonId, group, request.friendVexaKey != 0));
        answer.singleGameInfo = round.singleGameInfo;
        answer.remainMoneyType = (eITEM_TYPE)round.remainMoneyType;
        answer.remainMoney = money;
        answer.friendVexaKey = request.friendVexaKey;
        OpenRound.SaveStart(player.Account, answer);
    }

    public void Finish(Player player, sGAME_REQ_SINGLE_LEAGUE_GAME_RESULT request, sGAME_ANS_SINGLE_LEAGUE_GAME_RESULT answer)
    {
        Account account = player.Account;
        OpenRound openRound = account.Get<OpenRound>();
        bool isCurrent = IsOpen(account, request.singleGameKey.Text());
        var result = new SINGLE_GAME_RESULT_PACKET_PARAMS
        {
            isGiveUp = request.isGiveUp,
            singleGameKey = request.singleGameKey,
            singleGameResult = request.singleGameResult,
            holeInfo = request.holeInfo,
            holePlayInfos = request.holePlayInfos,
            courseRecord = request.courseRecord,
            shotRecord = request.shotRecord,
            useSpendItem = request.useSpendItem,
        };
        var round = new sGAME_ANS_SINGLE_GAME_RESULT();
        if (isCurrent && !request.isGiveUp && leagues.IsNearPin(openRound)) CountNearPinBalls(account, request, round);
        else Finish(player, result, round);
        if (isCurrent && !request.isGiveUp)
        {
            round.itemInfo.AddRange(leagues.Finish(account, openRound, request, round));
            PaidRound.Save(player, openRound.Key, round);
        }
        (answer.isGiveUp, answer.totalScore, answer.birdPoint) = (round.isGiveUp, round.totalScore, round.birdPoint);
        (answer.rank, answer.rewardExp, answer.itemInfo) = (request.rank, round.rewardExp, round.itemInfo);
        answer.rewardApplyInfo = round.rewardApplyInfo;
        (answer.remainMoneyType, answer.remainMoney) = (eITEM_TYPE.GOLD, account.Money(eITEM_TYPE.GOLD));
    }

    /// <summary>Counts a near-pin game as one hole. Its scores are the distances of the balls in millimetres.</summary>
    void CountNearPinBalls(Account account, sGAME_REQ_SINGLE_LEAGUE_GAME_RESULT request, sGAME_ANS_SINGLE_GAME_RESULT answer)
    {
        const int MaxDistance = 1_000_000;
        int[] distances = request.singleGameResult.scoreInfo.score;
        if (distances.Any(static ball => ball is < 0 or > MaxDistance)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        OpenRound round = account.Get<OpenRound>();
        DurationCheck.Check(round, NearPinRound.Balls);
        (answer.actId, answer.totalScore, answer.charDeck, answer.charCnt) = (round.ActId, distances.Sum(), round.Deck,
            (byte)round.Deck.Count);
        answer.rewardApplyInfo = [.. hotTimes.GetMultipliers(account, round.Mode),
            .. Boosters.Use(account, round.Mode, playedHoles: 1, holesInRound: 1)];
        account.All<OpenRound>().Remove(0);
        TakeUsedItems(account, request.useSpendItem);
    }
}
