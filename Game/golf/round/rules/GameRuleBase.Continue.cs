using Q4.GAME;

namespace Plumefrolic;

/// <content>Interrupted rounds that continue.</content>
public abstract partial class GameRuleBase
{
    /// <summary>Restores the consumables used for the stroke that was being prepared, and its aim.</summary>
    public void GameContinueSpendItemProcessing()
    {
        SpendItemRecords spent = Room.m_tMyPlayer.mRoundingRecords.mSpendRecords;
        if (Room.Host.RemembersRound || !spent.IsUsedSpendItem || CPlayerManager.MyPlayerInstance() is not { } golfer) return;
        foreach (SPEND_ITEM item in spent.CurrentSpendItem)
        {
            SpendItemData data = Items.GetItem(item.spendId).spendInfo;
            if (data.IsDrawnAtAim) golfer.AimAt(spent.mTargetPos);
            golfer.SetSpendItem(data);
        }
    }
}
