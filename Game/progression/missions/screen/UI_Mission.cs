using static Plumefrolic.MISSION_TAB_TYPE;

namespace Plumefrolic;

/// <summary>The menu of all missions: daily, weekly, permanent, for events and for the first days.</summary>
public sealed class UI_Mission : UIMenuBase
{
    const float RefreshInterval = 0.5f;

    public UITabs m_Tabs;
    public InfinityScrollView m_List;
    public Q4Text m_TextCareType;
    public Q4Text m_DailyMissionTipTxt;
    public Q4Button m_ReceiveAllBtn;

    /// <summary>The missions that the button for all rewards takes. Boxes are opened one by one.</summary>
    readonly List<int> clearList = [];

    float refreshTimer;

    MISSION_TAB_TYPE Tab => (MISSION_TAB_TYPE)m_Tabs.Current;

    public override Metadata Bookmark => new() { { "TAB_TYPE", Tab }, { "SCROLLED", m_List.ScrollPosition } };

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        LobbyStage.OpenMissions();
        Login.CheckCareTime();
        (bool hasEvent, bool hasCare) = (Missions.IsExistEventMission(), Missions.IsExistCareMission());
        (m_Tabs.m_Tabs[(int)EVENT].Object.Active, m_Tabs.m_Tabs[(int)CARE].Object.Active) = (hasEvent, hasCare);
        m_TextCareType.TextKey = Login.careType == eUSER_CRITERION_TYPE.RETURN ? "MISSION_TAB_02" : "MISSION_TAB_01";
        OpenTab(metadata.Get("TAB_TYPE", hasCare ? CARE : DAILY));
        m_List.ScrollPosition = metadata.Get("SCROLLED", 0f);
    }

    public override void SelectTab(string tab)
    {
        if (Enum.TryParse(tab, ignoreCase: true, out MISSION_TAB_TYPE newTab)) OpenTab(newTab);
    }

    /// <summary>Opens a tab, or the daily one if it isn't available to the player.</summary>
    void OpenTab(MISSION_TAB_TYPE tab)
    {
        m_Tabs.Current = (int)(tab != MAX && m_Tabs.m_Tabs[(int)tab].Object.Active ? tab : DAILY);
        ShowTab();
    }

    public void ShowTab(int tab) => ShowTab();

    void ShowTab() => Refresh(resetsPosition: true);

    /// <summary>Updates the list after progress, or when a reward was taken.</summary>
    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        Refresh(resetsPosition: false);
    }

    void Refresh(bool resetsPosition)
    {
        List<MissionRow> rows = MissionRow.Sort(GetRows());
        clearList.Clear();
        clearList.AddRange(
            rows.Where(static row =>
                row.Mission is { Status: DAILY_MISSION_REWARD_STATUS.CLEAR_MISSION, HasBox: false, List: not eMISSION_LIST.EVENT_DAILY })
            .Select(static row => row.Mission.ID));
        m_List.Show(rows, resetPosition: resetsPosition);
        m_ReceiveAllBtn.Interactable = clearList.Count > 0;
        ShowTime();
    }

    IEnumerable<MissionRow> GetRows() => Tab switch
    {
        DAILY => MissionRow.CreateRows(Missions[eMISSION_LIST.DAILY]),
        WEEKLY => MissionRow.CreateRows(Missions[eMISSION_LIST.WEEKLY]),
        CHALLENGE => MissionRow.CreateGroupRows(Missions[eMISSION_LIST.CHALLENGE]),
        EVENT => MissionRow.CreateRows(Missions[eMISSION_LIST.EVENT_DAILY])
        .Concat(MissionRow.CreateGroupRows(Missions[eMISSION_LIST.EVENT])),
        _ => MissionRow.CreateGroupRows(Missions[eMISSION_LIST.CARE]),
    };

    void ShowTime() => m_DailyMissionTipTxt.text = EndTime is { } endTime
        ? CTextData.GetTextFormat(Tab is DAILY or WEEKLY ? "MISSION_NEW_IN" : "MISSION_TIME_LEFT",
            ServerClock.GetRemainTimeString(endTime, eTIME_FORMAT.BUY_REMAIN))
        : CTextData.GetText("MISSION_RISING_TIP");

    /// <summary>When the missions of the current tab end; null for permanent ones.</summary>
    DateTime? EndTime => Tab switch
    {
        DAILY => ServerClock.GetResetTime(eTIME_RESET_CONTENT.DAILY_MISSION),
        WEEKLY => ServerClock.GetResetTime(eTIME_RESET_CONTENT.WEEKLY_MISSION),
        EVENT when Missions.m_bSeasonMissionActive => Missions.m_SeasonMissionResetTime,
        EVENT => EventManager.Instance.GetCurrentEventInfo(eEVENT_TYPE.MISSION)?.endDate,
        CARE => TimeManager.SetTime(Login.careEndTime),
        _ => null,
    };

    protected override void OnFrame()
    {
        refreshTimer -= Clock.RealDelta;
        if (refreshTimer > 0f) return;
        refreshTimer = RefreshInterval;
        ShowTime();
        CheckWelcome();
    }

    /// <summary>
    /// Removes the welcome missions when their time ends while the menu is open, because their rewards can't be taken any more.
    /// </summary>
    void CheckWelcome()
    {
        if (!m_Tabs.m_Tabs[(int)CARE].Object.Active) return;
        string notice = Q4.MissionManager.WelcomeOverKey;
        Login.CheckCareTime();
        if (Login.careType != eUSER_CRITERION_TYPE.NONE) return;
        m_Tabs.m_Tabs[(int)CARE].Object.Active = false;
        Missions.CheckNotification();
        if (Tab != CARE) return;
        m_Tabs.Current = (int)DAILY;
        ShowTab();
        UIWindowManager.Instance?.ShowInstancePopup(notice);
    }

    public void OnClickReceiveAll() => Network.ClaimMissions(Tab switch
    {
        DAILY => eMISSION_LIST.DAILY,
        WEEKLY => eMISSION_LIST.WEEKLY,
        CHALLENGE => eMISSION_LIST.CHALLENGE,
        EVENT => eMISSION_LIST.EVENT,
        _ => eMISSION_LIST.CARE,
    }, [.. clearList], m_ReceiveAllBtn);
}
