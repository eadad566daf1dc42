namespace Plumefrolic.Server;

/// <summary>Lets testers complete squares on the bingo cards. Only available on a server that was started for testing.</summary>
sealed class BingoCheats(Bingo bingo)
{
    public void FinishSquares(Player player, sGAME_REQ_CHEAT_CURRENT_BINGO_MISSION_COMPLETE request,
        sGAME_ANS_CHEAT_CURRENT_BINGO_MISSION_COMPLETE answer)
    {
        bingo.FinishSquares(player.Account, request.isReward);
        answer.bingoMissionInfo = player.Account.Get<BingoSheet>().Squares;
    }

    public void GoTo(Player player, sGAME_REQ_CHEAT_BINGO_MISSION request, sGAME_ANS_CHEAT_BINGO_MISSION answer)
    {
        bingo.SetCard(player.Account, request.stageID, request.rouletteRound);
        answer.bingoMissionFullInfo = player.Account.Get<BingoSheet>().Info;
    }
}
