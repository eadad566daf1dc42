using static Plumefrolic.DAILY_MISSION_REWARD_STATUS;

namespace Plumefrolic;

/// <summary>The flag on a start button that tells of a kind of game which pays more once a day.</summary>
public sealed class UI_MainFirstRewardAlarm : Component
{
    public Q4Text firstRewardAlarmDesc;

    public Image m_ImgRewardIcon;
    public Q4Text m_TextRewardValue;

    /// <summary>Until when it can be had.</summary>
    public Q4Text m_TextTime;
    public SceneObject m_Time;

    /// <summary>What an event adds.</summary>
    public SceneObject m_EventRewardObj;
    public Image m_ImgEventRewardIcon;
    public Q4Text m_TextEventRewardValue;

    SecondHand clock;

    /// <summary>Tells what the day still has for such games. Once that is taken, the flag is gone.</summary>
    public void Show(eMISSION_TYPE game) => Show(Missions.GetDailyMission(game));

    /// <summary>After such a game: tells that it was the day's first, as long as what that brings waits in the missions.</summary>
    public void ShowEarned(eMISSION_TYPE game)
    {
        Show(game);
        Object.Active = Missions.GetDailyMission(game) is { Status: CLEAR_MISSION } done
            && !(TimeManager.SetTime(done.completeMissionDate) < CEngine.Instance?.RoundBegan); // an earlier round has earned it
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
        TimeSpan left = ServerClock.GetResetTime(eTIME_RESET_CONTENT.DAILY_MISSION) - ServerClock.GetCurrentTime();
        m_TextTime.text = $"{(int)left.TotalHours:00}:{left.Minutes:00}:{left.Seconds:00}";
    }

    protected override void OnFrame()
    {
        if (clock.Ticks()) ShowTime();
    }
}
