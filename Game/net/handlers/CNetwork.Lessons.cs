namespace Plumefrolic;

/// <content>What lessons pay.</content>
public sealed partial class CNetwork
{
    void OnGameNotLearningModeResult(sGAME_NOT_LEARNING_MODE_RESULT msg)
    {
        foreach (List<ITEM_INFO> rewards in msg.mainRewardInfo.Concat(msg.subRewardInfo)) ItemManager.Instance.setServerRewardInfo(rewards);
        (RoundResult as UIRoundResultLearning)?.SetRewardItems(msg.mainRewardInfo, msg.subRewardInfo);
    }
}
