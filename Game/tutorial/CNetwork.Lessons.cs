namespace Plumefrolic;

/// <content>The lessons that the player has completed.</content>
public sealed partial class CNetwork
{
    /// <param name="lesson">A lesson, or a level whose reward the player takes.</param>
    public SentRequest GAME_REQ_STUDY_MODE_ROUND_CLEAR(uint lesson)
    {
        Lessons.CurrentClearId = lesson;
        Lessons.SavePendingLesson(lesson, isConfirmed: false);
        return Send(new sGAME_REQ_STUDY_MODE_ROUND_CLEAR { ruleId = lesson });
    }

    /// <summary>
    /// Reports a completed lesson. Lessons don't need a server: if the connection is lost, the report is repeated as soon as there is one
    /// again.
    /// </summary>
    /// <param name="onAnswered">Called when the answer has arrived, whatever it is.</param>
    public void ClearLesson(uint lesson, Action onAnswered)
    {
        var round = Scene as SceneMainGame;
        round?.SetPendingReport(() => ClearLesson(lesson, onAnswered));
        GAME_REQ_STUDY_MODE_ROUND_CLEAR(lesson).Await(OnAnswer, onRefused: OnAnswer);

        void OnAnswer()
        {
            round?.SetPendingReport(null);
            onAnswered();
        }
    }

    public SentRequest GAME_REQ_TUTORIAL_STEP_COMPLETE(byte step) => Send(new sGAME_REQ_TUTORIAL_STEP_COMPLETE { completeStep = step });

    void OnGameAnsStudyModeInfo(sGAME_ANS_STUDY_MODE_INFO msg)
    {
        if (msg.err == 0) Lessons.SetNetworkData(msg.clearList);
    }

    /// <summary>
    /// Reports lessons in the lobby that were completed without a connection. There is one request at a time, because the answers don't
    /// name the lesson.
    /// </summary>
    public void SendPendingLesson()
    {
        if (Lessons.PendingLessons is [var lesson, ..]) GAME_REQ_STUDY_MODE_ROUND_CLEAR(lesson);
    }

    /// <summary>There is no reward for a lesson that was already completed.</summary>
    void OnGameAnsStudyModeRoundClear(sGAME_ANS_STUDY_MODE_ROUND_CLEAR msg)
    {
        if (Lessons.CurrentClearId is not { } lesson) return;
        Lessons.CurrentClearId = null;
        // the lesson may not exist any more
        if (msg.err is 0 or (ushort)eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE) Lessons.SavePendingLesson(lesson, isConfirmed: true);
        if (!Accept(msg)) return;
        if (Lessons.SetGameTipLevelClearData(lesson)) AddRewards(msg);
        SendPendingLesson();
    }

    static void AddRewards(sGAME_ANS_STUDY_MODE_ROUND_CLEAR msg)
    {
        foreach (ITEM_INFO reward in msg.rewardInfo)
        {
            var type = (eITEM_TYPE)reward.itemType;
            long previousAmount = Account.GetMoneyByType(type, -1);
            Account.AddMoney(type, (uint)reward.itemCount);
            Lessons.ClearGameTipRewardInfoCallback?.Invoke(reward, previousAmount);
        }
    }

    void OnGameAnsTutorialStepComplete(sGAME_ANS_TUTORIAL_STEP_COMPLETE msg)
    {
        if (msg.err != 0) return; // the guide continues
        Lessons.TutorialFlag = msg.completeStep;
        if (msg.rewardMoneyType != 0) Account.AddMoney(msg.rewardMoneyType, msg.rewardCnt);
    }
}
