namespace Plumefrolic;

/// <content>Rounds that the player plays alone, from their start to their pay.</content>
public sealed partial class CNetwork
{
    void OnGameAnsSingleGameResult(sGAME_ANS_SINGLE_GAME_RESULT msg)
    {
        CEngine.Instance?.EndRound();
        ItemManager.setServerRewardInfo(msg.itemInfo);
    }

    /// <summary>Ends a round that was left unfinished in an earlier run.</summary>
    public void ReqSingleGameResultForGiveUp() => Send(new sGAME_REQ_SINGLE_GAME_RESULT { @params = { isGiveUp = true } });
}
