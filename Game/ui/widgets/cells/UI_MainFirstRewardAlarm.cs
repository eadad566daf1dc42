using static Plumefrolic.DAILY_MISSION_REWARD_STATUS;

namespace Plumefrolic;

/// <summary>The flag on a start button for modes that give an extra reward once a day.</summary>
public sealed class UI_MainFirstRewardAlarm : Component
{
    public Q4Text firstRewardAlarmDesc;

    public Image m_ImgRewardIcon;
    public Q4Text m_TextRewardValue;

    /// <summary>The time until which the reward is available.</summary>
    public Q4Text m_TextTime;
    public SceneObject m_Time;

    /// <summary>The additional reward of an event.</summary>
    public SceneObject m_EventRewardObj;
    public Image m_ImgEventRewardIcon;
    public Q4Text m_TextEventRewardValue;

    SecondTicker ticker;

    /// <summary>Shows today's reward for a mode. Hidden once it has been claimed.</summary>
    public void Show(eMISSION_TYPE game) => Show(Missions.GetDailyMission(game));

    /// <summary>After a round, shows that it has earned the daily reward, as long as this is waiting to be claimed.</summary>
    public void ShowEarned(eMISSION_TYPE game)
    {
        Show(game);
        Object.Active = Missions.GetDailyMission(game) is { Status: CLEAR_MISSION } clearedMission
            && !(TimeManager.SetTime(clearedMission.completeMissionDate) < CEngine.Instance?.RoundStartTime); // earned by an earlier round
        m_Time.Active = false;
        firstRewardAlarmDesc.TextKey = "MISSION_FIRST_EARNED";
    }

    public void Show(CChallengeMissionInfo? mission)
    {
        Object.Active = mission is { Status: not RECEIVED_REWARD };
        if (mission is null) return;
        ShowTime();
        firstRewardAlarmDesc.TextKey = mission.Status == CLEAR_MISSION ? "MISSION_REWARD_TEXT_1"
            : mission.missionContent == eMISSION_TYPE.TOUR ? "MISSION_NOTICE_TEXT_2" : "MISSION_NOTICE_TEXT_3";
        UIUtil.ShowItemIcon(mission.rewardType, mission.rewardID, m_ImgRewardIcon);
        m_TextRewardValue.text = $"+{CUtil.GetMoneyCommaString(mission.rewardValue)}";
        m_EventRewardObj.Active = mission.eventRewardOn;
        if (!mission.eventRewardOn) return;
        UIUtil.ShowItemIcon(mission.eventRewardType, mission.eventRewardId, m_ImgEventRewardIcon);
        m_TextEventRewardValue.text = $"+{mission.eventRewardValue}";
    }

    void ShowTime()
    {
        TimeSpan timeLeft = ServerClock.GetResetTime(eTIME_RESET_CONTENT.DAILY_MISSION) - ServerClock.GetCurrentTime();
        m_TextTime.text = $"{(int)timeLeft.TotalHours:00}:{timeLeft.Minutes:00}:{timeLeft.Seconds:00}";
    }

    protected override void OnFrame()
    {
        if (ticker.HasTicked()) ShowTime();
    }
}
