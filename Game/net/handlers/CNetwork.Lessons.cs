/*
 * Keeps track of finished lessons and books what they pay. The request notes the lesson's id, and
 * the handler of its answer uses that id to decide whether there is anything to pay.
 */
namespace Plumefrolic;

/// <content>What lessons pay.</content>
public sealed partial class CNetwork
{
    void OnGameAnsStudyModeInfo(sGAME_ANS_STUDY_MODE_INFO msg)
    {
        if (msg.err == 0) TutorialDataManager.Instance.SetNetworkData(msg.clearList);
    }

    public void GAME_REQ_STUDY_MODE_ROUND_CLEAR(uint lesson)
    {
        // Must be set before sending, since the handler reads the lesson from here and not from
        // the answer.
        TutorialDataManager.Instance.CurrentClearId = lesson;
        Send(new sGAME_REQ_STUDY_MODE_ROUND_CLEAR { ruleId = lesson });
    }

    /// <summary>Only the first time pays.</summary>
    void OnGameAnsStudyModeRoundClear(sGAME_ANS_STUDY_MODE_ROUND_CLEAR msg)
    {
        TutorialDataManager lessons = TutorialDataManager.Instance;
        if (!Accept(msg) || !lessons.SetGameTipLevelClearData(lessons.CurrentClearId)) return;
        foreach (ITEM_INFO reward in msg.rewardInfo)
        {
            var type = (eITEM_TYPE)reward.itemType;
            // Read before the money is added, so that the callback gets the old amount along with
            // the reward.
            uint before = Purse.GetMoneyByType(type, -1);
            Purse.AddMoney(type, (uint)reward.itemCount);
            lessons.ClearGameTipRewardInfoCallback?.Invoke(reward, before);
        }
    }

    void OnGameNotLearningModeResult(sGAME_NOT_LEARNING_MODE_RESULT msg)
    {
        // Booked whether or not the result screen is open; the screen only displays the rewards.
        foreach (List<ITEM_INFO> rewards in msg.mainRewardInfo.Concat(msg.subRewardInfo)) ItemManager.Instance.setServerRewardInfo(rewards);
        (RoundResult as UIRoundResultLearning)?.SetRewardItems(msg.mainRewardInfo, msg.subRewardInfo);
    }
}
