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
        ShowPrizes([.. msg.rewardItems.SelectMany(static tin => tin)], eITEM_TYPE.LUCKYBOX, TimeEventManager.Instance.OwnTin?.reward_id
            ?? 0);
    }
}
