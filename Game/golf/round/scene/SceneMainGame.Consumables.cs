namespace Plumefrolic;

/// <content>Somebody in the room has used up something.</content>
public sealed partial class SceneMainGame
{
    public void OnGameNotSpendUse(sGAME_NOT_SPEND_USE msg)
    {
        NetPlayer? user = Room.IsMultiGame || Room.IsMatchRule ? Room.GetPlayerByVexaID(msg.spendUser) : Room.m_tMyPlayer;
        if (user is null) return;
        bool roundOver = !Room.IsMultiGame && Engine.IsLastHole && user.mRoundingRecords.mRecords.IsHoleEnd(CTerrain.Instance.GetHoleIndex());
        if (roundOver) return;
        foreach (SPEND_ITEM item in msg.spendItem)
        {
            if (user != Room.m_tMyPlayer) user.ReduceSpendItemCount(item.spendId, isFree: false);
            user.mRoundingRecords.mSpendRecords.SpendItem(item, eSPECIAL_RULE_TIMING.NONE);
        }
        CSimBall.Instance?.StopSimulation();
    }
}
