/*
 * Passes the server's Trick Yard messages on to Tricks, Account, Items and the round result
 * screen. The two answers are handled only if Accept lets them through.
 */
namespace Plumefrolic;

/// <content>The Trick Yard.</content>
public sealed partial class CNetwork
{
    void OnGameAnsLearningModeInfo(sGAME_ANS_LEARNING_MODE_INFO msg)
    {
        if (!Accept(msg)) return;
        Tricks.SetLearningModeInfo(msg.learningModeInfos);
        Tricks.SetLearningModeClearInfos(msg.clearInfos);
    }

    /// <summary>Buys more tries.</summary>
    public SentRequest GAME_REQ_LEARNING_MODE_ENTRY(long groupID) => Send(new sGAME_REQ_LEARNING_MODE_PURCHASE_ENTRY { groupId = groupID });

    void OnGameAnsLearningModePurchaseEntry(sGAME_ANS_LEARNING_MODE_PURCHASE_ENTRY msg)
    {
        if (!Accept(msg)) return;
        Tricks.AddEntries(msg.groupId, msg.purchaseEntryCnt);
        // The message carries the balance left after the purchase, not the price, so it is set
        // rather than subtracted.
        Account.SetMoney(msg.remainMoneyType, (uint)msg.remainMoney);
    }

    void OnGameNotLearningModeResult(sGAME_NOT_LEARNING_MODE_RESULT msg)
    {
        Tricks.SetLearningModeInfo(msg.modeInfo);
        Tricks.MarkAsNew(msg.modeInfo.groupId);
        // Level 0 leaves the stored clear info untouched.
        if (msg.clearInfo.level > 0) Tricks.SetLearningModeClearInfo(msg.clearInfo);
        foreach (List<ITEM_INFO> rewards in msg.mainRewardInfo.Concat(msg.subRewardInfo)) Items.setServerRewardInfo(rewards);
        (RoundResult as UIRoundResultLearning)?.SetRewardItems(msg.mainRewardInfo, msg.subRewardInfo);
    }
}
