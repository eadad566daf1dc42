using Q4.GAME;

namespace Plumefrolic;

/// <content>Consumables used by anybody in the round.</content>
public sealed partial class SceneMainGame
{
    public void OnGameNotSpendUse(sGAME_NOT_SPEND_USE msg)
    {
        NetPlayer? user = Room.GetPlayerByVexaID(msg.spendUser);
        if (user is null) return;
        bool isRoundOver = GameEngine.IsLastHole && user.mRoundingRecords.mRecords.IsHoleEnd(Terrain.GetHoleIndex());
        if (isRoundOver) return;
        CPlayer? golfer = CPlayerManager.GetRoomPlayerByVexaID(msg.spendUser);
        foreach (SPEND_ITEM item in msg.spendItem)
        {
            if (msg.spendUser == Room.m_tMyPlayer.userVexaKey) RecordOwnItemUse(item);
            else RecordOthersItemUse(user, golfer, item);
        }
        if (golfer is { m_bMain: true })
        {
            CSimBall.Instance?.StopSimulation();
            UIWindowManager.Instance?.InGame?.GetGameUI<UISpendItem>()?.RefreshEnable();
        }
        SingleRoundingSave.Instance.Save(immediate: true); // quitting now doesn't bring the item back
    }

    static void RecordOwnItemUse(SPEND_ITEM item)
    {
        SpendItemData data = Items.GetItem(item.spendId).spendInfo;
        if (Room.Host.RemembersRound && CPlayerManager.MyPlayerInstance() is { } golfer && !golfer.UsesItem(data.type))
        {
            golfer.SetSpendItem(data); // used before the connection broke, and already counted in the round
            return;
        }
        SpendItemRecords spent = Room.m_tMyPlayer.mRoundingRecords.mSpendRecords;
        if (data.IsDrawnAtAim && Target.Instance is { } target)
            (spent.mTargetPos, spent.mTargetMaxPos) = (Target.AimPosition, target.GetFullDistPosition());
        bool isReuse = data.type == eSPEND_TYPE.PUTTINGGUIDE && BuffManager.Instance.GetBuffEffectValue(eBUFF_TYPE.REUSE_PUTTGUIDE) > 0;
        if (isReuse)
        {
            spent.IsChalkLeft = false;
            SharedRoundMemory.Save();
            return;
        }
        spent.SpendItem(item, GetFreeUseTiming(data));
        CPlayerManager.MyPlayerInstance()?.KeepChalkByLuck(data.type);
    }

    /// <summary>Free uses per hole are spent before free uses per round.</summary>
    static eSPECIAL_RULE_TIMING GetFreeUseTiming(SpendItemData item)
    {
        if (CPlayerManager.MyPlayerInstance() is not { } golfer) return eSPECIAL_RULE_TIMING.NONE;
        return golfer.FreeItems.GetFreeSpendItemCount(item, eSPECIAL_RULE_TIMING.HOLE) > 0 ? eSPECIAL_RULE_TIMING.HOLE
            : golfer.FreeItems.GetFreeSpendItemCount(item, eSPECIAL_RULE_TIMING.ROUND) > 0 ? eSPECIAL_RULE_TIMING.ROUND
            : eSPECIAL_RULE_TIMING.NONE;
    }

    static void RecordOthersItemUse(NetPlayer user, CPlayer? golfer, SPEND_ITEM item)
    {
        SpendItemData data = Items.GetItem(item.spendId).spendInfo;
        if (data.type == eSPEND_TYPE.PUTTINGGUIDE && golfer?.IsSpendItemInUse(data.type) == true) return;
        // the message contains the number that is left
        user.ReduceSpendItemCount(item.spendId, isFree: item.spendCnt >= user.GetSpendItemCount(item.spendId));
        user.mRoundingRecords.mSpendRecords.SpendItem(item, eSPECIAL_RULE_TIMING.NONE);
        golfer?.SetSpendItem(data);
    }
}
