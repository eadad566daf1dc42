namespace Plumefrolic;

/// <content>The boosters.</content>
public sealed partial class CNetwork
{
    static BoosterDataManager Boosters => BoosterDataManager.Instance;

    public SentRequest GAME_REQ_BOOSTER_INFO_UPDATE() =>
        Send(new sGAME_REQ_BOOSTER_INFO_UPDATE { boosterInfos = Boosters.MakeBoosterInfoToServer() });

    void OnGameAnsBoosterInfo(sGAME_ANS_BOOSTER_INFO msg)
    {
        if (Accept(msg)) Boosters.SetBoosterInfofromServerAll(msg.boosterInfos);
    }

    void OnGameAnsBoosterInfoUpdate(sGAME_ANS_BOOSTER_INFO_UPDATE msg)
    {
        if (Accept(msg)) Boosters.Confirm(msg.boosterInfos);
        else Boosters.RevertToServer();
    }
}
