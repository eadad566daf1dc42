namespace Plumefrolic.Server;

/// <content>Games of the single league. They are opened and paid like any other round, only in words of their own.</content>
sealed partial class SingleRounds
{
    public void Start(Player player, sGAME_REQ_SINGLE_LEAGUE_GAME_START request, sGAME_ANS_SINGLE_LEAGUE_GAME_START answer)
    {
        var round = new sGAME_ANS_SINGLE_GAME_START();
        Start(player, new SINGLE_GAME_START_PACKET_PARAMS
        {
            modeType = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE,
            actId = request.gameOrderIndex,
            charDeck = request.charDeck,
        }, round);
        answer.singleGameInfo = round.singleGameInfo;
        answer.remainMoneyType = (eITEM_TYPE)round.remainMoneyType;
        answer.remainMoney = round.remainMoney;
        answer.friendVexaKey = request.friendVexaKey;
    }

    /// <summary>There is no season of team matches that a result could count for, but the round is over.</summary>
    public void Finish(Player player, sGAME_REQ_TEAM_RANK_GAME_RESULT request, sGAME_ANS_TEAM_RANK_GAME_RESULT answer)
    {
        if (IsOpen(player.Account, request.singleGameKey.Text())) player.Account.All<OpenRound>().Remove(0);
        (answer.seasonId, answer.result) = (request.seasonId, request.result);
        (answer.playLP, answer.currentRank) = (request.playLP, request.playRank);
    }

    public void Finish(Player player, sGAME_REQ_SINGLE_LEAGUE_GAME_RESULT request, sGAME_ANS_SINGLE_LEAGUE_GAME_RESULT answer)
    {
        var round = new sGAME_ANS_SINGLE_GAME_RESULT();
        Finish(player, new SINGLE_GAME_RESULT_PACKET_PARAMS
        {
            isGiveUp = request.isGiveUp,
            singleGameKey = request.singleGameKey,
            singleGameResult = request.singleGameResult,
            holeInfo = request.holeInfo,
            holePlayInfos = request.holePlayInfos,
            useSpendItem = request.useSpendItem,
        }, round);
        (answer.isGiveUp, answer.totalScore, answer.birdPoint) = (round.isGiveUp, round.totalScore, round.birdPoint);
        (answer.rank, answer.rewardExp, answer.itemInfo) = (request.rank, round.rewardExp, round.itemInfo);
        (answer.remainMoneyType, answer.remainMoney) = (eITEM_TYPE.GOLD, player.Account.Money(eITEM_TYPE.GOLD));
    }
}
