namespace Plumefrolic;

/// <content>The biscuit tins.</content>
public sealed partial class CNetwork
{
    void OnGameAnsRewardTimeEventInfo(sGAME_ANS_REWARD_TIME_EVENT_INFO msg)
    {
        if (Accept(msg)) TimeEventManager.Instance.EventInfo = msg.eventInfo;
    }

    void OnGameAnsRewardTimeEventReward(sGAME_ANS_REWARD_TIME_EVENT_REWARD msg)
    {
        if (!Accept(msg)) return;
        TimeEventManager.Instance.EventInfo = msg.nowEventInfo;
        List<ITEM_INFO> found = [.. msg.rewardItems.SelectMany(static tin => tin)];
        Receive(found);
        if (TimeEventManager.Instance.OwnTin is { } own)
            UIWindowManager.Instance?.ShowGacha3dResult(found, own.reward_model_data,
                CUtil.GetRewardText(eITEM_TYPE.LUCKYBOX, own.reward_id));
    }
}
