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
        List<ITEM_INFO> rewards = [.. msg.rewardItems.SelectMany(static tin => tin)];
        Receive(rewards);
        if (TimeEventManager.Instance.OwnTin is { } ownTin)
            UIWindowManager.Instance?.ShowGacha3dResult(rewards, ownTin.reward_model_data,
                CUtil.GetRewardText(eITEM_TYPE.LUCKYBOX, ownTin.reward_id));
    }
}
