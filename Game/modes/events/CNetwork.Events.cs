namespace Plumefrolic;

/// <content>Fairs, the weekly challenge, the near-pin game's seasons and the courses of training.</content>
public sealed partial class CNetwork
{
    void OnGameAnsEventModeInfo(sGAME_ANS_EVENT_MODE_INFO msg)
    {
        if (!Accept(msg)) return;
        Fairs.SetChargedInfo(msg.eventModeTickets);
        Fairs.SetLastClearStage(msg.eventModeInfos);
    }

    void OnGameNotEventModeTicketUpdate(sGAME_NOT_EVENT_MODE_TICKET_UPDATE msg) =>
        EventModeTicketMgr.Instance.SetRemainTicketInfo(msg.ticketResult);

    void OnGameNotEventModeStageRewards(sGAME_NOT_EVENT_MODE_STAGE_REWARDS msg)
    {
        Fairs.SetPlayedStageCleared();
        AddStageRewards(msg.stageClearRewards, teamActivityPoint: 0);
    }

    public SentRequest GAME_REQ_EVENT_MODE_COMPLETE_REWARD(int eventId) =>
        Send(new sGAME_REQ_EVENT_MODE_COMPLETE_REWARD { eventID = eventId });

    void OnGameAnsEventModeCompleteReward(sGAME_ANS_EVENT_MODE_COMPLETE_REWARD msg)
    {
        if (!Accept(msg)) return;
        Fairs.SetLastReward(Fairs.GetCurrentEventIdForReward());
        Items.setServerRewardInfo(msg.rewards);
        UIWindowManager.Instance?.ShowGachaBoxResult(new BoxPrizes("box-frolic", msg.rewards));
    }

    void OnGameAnsTriModeInfo(sGAME_ANS_TRI_MODE_INFO msg)
    {
        if (!Accept(msg)) return;
        Dome.SetCurrentSchedule(msg.triModeInfo);
    }

    void OnGameNotTriModeStageRewards(sGAME_NOT_TRI_MODE_STAGE_REWARDS msg)
    {
        TeamActivityManager campus = Campus;
        int points = msg.teamPointCount - campus.CurrentTeamActivityPoint;
        campus.CurrentTeamActivityPoint = msg.teamPointCount;
        AddStageRewards(msg.stageClearRewards, points);
        Account.SetMoney(eITEM_TYPE.CUPIN_KEY, (uint)msg.updateCupInKeyCount);
        Dome.SetLastClearStage(Math.Max(Dome.LastStageID, msg.firstClearStageInfo.clearedStage));
        Dome.IsShowTeamPointPanel |= points > 0;
    }

    void OnGameAnsMinigameInfo(sGAME_ANS_MINIGAME_INFO msg)
    {
        if (Accept(msg)) NearPin.SetMinigameInfo(msg.miniGameInfo);
    }

    void OnGameNotMinigameInfoUpdate(sGAME_NOT_MINIGAME_INFO_UPDATE msg) => NearPin.SetMinigameInfo(msg.miniGameInfo);

    void OnGameNotMinigameNewSeason(sGAME_NOT_MINIGAME_NEW_SEASON msg) => NearPin.SetMinigameInfo(msg.miniGameInfo);

    void OnGameAnsMinigameCheckCount(sGAME_ANS_MINIGAME_CHECK_COUNT msg)
    {
        if (!Accept(msg)) return;
        Inventory.SetHaveTicket(NearPinRound.Ticket, msg.ticketCount);
        NearPin.UpdatePlayedCount(msg.freePlayedCount, msg.payPlayedCount);
    }

    void OnGameAnsTrainingCourseInfo(sGAME_ANS_TRAINING_COURSE_INFO msg)
    {
        if (!Accept(msg)) return;
        List<int> courseGroups = Training.CourseGroupListfromServer;
        courseGroups.Clear();
        courseGroups.AddRange(msg.courseGroupList);
    }

    void OnGameAnsStageModeInfo(sGAME_ANS_STAGE_MODE_INFO msg)
    {
        if (Accept(msg)) Training.SetClaimedPrizes(msg.chapters);
    }

    /// <summary>Claims a prize for the stars of a training course.</summary>
    public SentRequest GAME_REQ_STAGE_MODE_STAR_REWARD(int course, int prize) =>
        Send(new sGAME_REQ_STAGE_MODE_STAR_REWARD { chapterId = (byte)course, starRewardId = (byte)prize });

    void OnGameAnsStageModeStarReward(sGAME_ANS_STAGE_MODE_STAR_REWARD msg)
    {
        if (!Accept(msg)) return;
        Items.setServerRewardInfo(msg.rewards);
        UIWindowManager.Instance?.ShowRewardPopup(msg.rewards);
    }

    public SentRequest GAME_REQ_TRAINING_COURSE_BUY(int courseGroup) =>
        Send(new sGAME_REQ_TRAINING_COURSE_BUY { courseGroup = courseGroup });

    void OnGameAnsTrainingCourseBuy(sGAME_ANS_TRAINING_COURSE_BUY msg)
    {
        if (!Accept(msg)) return;
        Account.SetMoney(eITEM_TYPE.GOLD, (uint)msg.remainMoney);
        Training.CourseGroupListfromServer.Add(msg.courseGroup);
    }
}
