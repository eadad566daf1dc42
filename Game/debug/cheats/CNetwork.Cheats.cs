namespace Plumefrolic;

/// <content>What testers ask for. Only a server that was started for them answers.</content>
public sealed partial class CNetwork
{
    public SentRequest GAME_REQ_CHEAT_GETITEM(eITEM_TYPE itemType, int itemId, int count) =>
        Send(new sGAME_REQ_CHEAT_GETITEM { itemType = (byte)itemType, itemId = itemId, cnt = count });

    void OnGameAnsCheatGetitem(sGAME_ANS_CHEAT_GETITEM msg)
    {
        if (Accept(msg)) Items.setServerRewardInfo(msg.itemInfo);
    }
}
