using static Plumefrolic.DAILY_MISSION_REWARD_STATUS;

namespace Q4;

/// <content>Tells players about completed missions, and the server about visited menus.</content>
public sealed partial class MissionManager
{
    const float CheckInterval = 1f, RequestInterval = 10f;

    /// <summary>
    /// For how many seconds no window must be open before a waiting note appears. Often the next window opens at once.
    /// </summary>
    const float MinIdleDuration = 0.3f;

    readonly List<CChallengeMissionInfo> mResumeCompleteMission = [];
    float timeSinceCheck, idleDuration;

    /// <summary>When a new season can be requested again.</summary>
    double nextRequestTime;

    /// <summary>Whether a reward can be taken.</summary>
    public bool IsMissionNotification
    {
        get;
        private set
        {
            field = value;
            MissionNotificationCallback?.Invoke(value);
        }
    }

    /// <summary>Called at once with the current state, and on every change.</summary>
    public Action<bool>? MissionNotificationCallback
    {
        get;
        set
        {
            field = value;
            value?.Invoke(IsMissionNotification);
        }
    }

    protected override void OnInstance() => UpdateCaller.AddUpdateCallback(CheckDay);

    /// <summary>
    /// Requests the missions of a new day if the player plays past midnight. The server counts the request as a visit on that day.
    /// </summary>
    void CheckDay()
    {
        if (CSceneMgr.Instance.CurrentScene is SceneMainGame) ResumeCompletePopup();
        timeSinceCheck += Clock.RealDelta;
        if (timeSinceCheck < CheckInterval) return;
        timeSinceCheck = 0f;
        if (receivedDay is null || CSceneMgr.Instance.CurrentScene is not SceneDemo || !Network.IsConnectToGameServer()) return;
        CheckSeason();
        if (receivedDay != ConfirmedDay) RequestNewDay();
    }

    /// <summary>Requests the new season until its end has changed, because the server's day may be slightly longer.</summary>
    void CheckSeason()
    {
        if (!IsSeasonOver || Clock.RealTime < nextRequestTime) return;
        nextRequestTime = Clock.RealTime + RequestInterval;
        Network.GAME_REQ_SEASON_MISSION_RESET_SEASON();
    }

    /// <summary>Requests the new day's missions, and its free near-pin rounds, which have their own badge.</summary>
    void RequestNewDay()
    {
        InvalidateDay();
        eSERVER_GAME_REQ[] requests =
        [
            eSERVER_GAME_REQ.GAME_REQ_MISSION_DAILY_INFO, eSERVER_GAME_REQ.GAME_REQ_MISSION_WEEKLY_INFO,
            eSERVER_GAME_REQ.GAME_REQ_MINIGAME_INFO,
        ];
        foreach (eSERVER_GAME_REQ request in requests) Network.ForgetInformation(request);
        Network.networkInfoHelper.RequestInfos(requests, static () => { });
    }

    /// <summary>Updates the badges for available rewards.</summary>
    public void CheckNotification()
    {
        Login.CheckCareTime(); // the rewards of an expired welcome can't be taken
        Changes.Mark();
        TickerModel badges = TickerModel.Instance;
        badges.SetNode("Mission_Daily_Tab", daily.HasUnclaimedReward);
        badges.SetNode("Mission_Weekly_Tab", weekly.HasUnclaimedReward);
        badges.SetNode("Mission_Game_Tab", challenge.HasUnclaimedReward);
        badges.SetNode("Mission_Event_Tab", eventDaily.HasUnclaimedReward || this[eMISSION_LIST.EVENT].HasUnclaimedReward);
        badges.SetNode("Mission_Care_Tab", this[eMISSION_LIST.CARE].HasUnclaimedReward);
        IsMissionNotification = CurrentLists.Any(static list => list.HasUnclaimedReward);
    }

    /// <summary>Updates the badges, and announces a completed mission unless the player is in a tutorial.</summary>
    void AnnounceMission(CChallengeMissionInfo? mission)
    {
        CheckNotification();
        if (mission is not { isShowCompleteAlarm: true } || Quests.IsPlayingTutorial || mResumeCompleteMission.Contains(mission)) return;
        mResumeCompleteMission.Add(mission);
        if (!mission.isWaitCompleteAlarm) ResumeCompletePopup();
    }

    /// <summary>
    /// Announces the next completed mission, the oldest first. Most are announced as soon as there is room for a note, even in a round.
    /// Those that wait for a result, a prize or a box are announced when no window is open. Called in each frame, and when a note has
    /// closed.
    /// </summary>
    public void ResumeCompletePopup()
    {
        if (mResumeCompleteMission.Count == 0) return;
        if (Quests.IsPlayingTutorial && !DeferredNotifications.MustWait) ClearCompleteMission();
        bool isIdle = DeferredNotifications.IsIdle && !UIManager.Instance!.IsUITouchBlock && !Offers.IsOpening;
        idleDuration = isIdle ? idleDuration + Clock.RealDelta : 0f;
        if (UIWindowManager.Instance?.GetInstancePopup<UI_MissionNotification>() is not null) return;
        mResumeCompleteMission.RemoveAll(static mission => mission.Status != CLEAR_MISSION); // the reward was taken in the meantime
        int nextIndex = idleDuration >= MinIdleDuration ? 0 : DesktopNotifications.IsGameFocused && DeferredNotifications.CanShowNote
            ? mResumeCompleteMission.FindIndex(static mission => !mission.isWaitCompleteAlarm) : -1;
        if (nextIndex < 0 || nextIndex >= mResumeCompleteMission.Count) return;
        CChallengeMissionInfo mission = mResumeCompleteMission[nextIndex];
        mResumeCompleteMission.RemoveAt(nextIndex);
        idleDuration = 0f;
        Windows.ShowMissionCompletePopup(mission);
    }

    /// <summary>Announces a mission again whose note was hidden too early.</summary>
    public void RequeueNotification(CChallengeMissionInfo mission) => mResumeCompleteMission.Insert(0, mission);

    public void ClearCompleteMission() => mResumeCompleteMission.Clear();

    void SetWindowChangeCallBack()
    {
        if (UIWindowManager.Instance is not { } windows) return;
        windows.WindowChangeStateCallback -= ChangeStateCallBack;
        windows.WindowChangeStateCallback += ChangeStateCallBack;
    }

    void ChangeStateCallBack(UIWindowManager.eWindowChangeState state)
    {
        if (state != UIWindowManager.eWindowChangeState.changeMenu
            || UIWindowManager.Instance is not { CurrentMenu: not eMENU_MODE.DEFAULT } windows) return;
        // drops missions that waited for a result, a prize or a box in the last menu; those of a team match are announced after it
        if (!windows.IsTeamMatchRunning()) mResumeCompleteMission.RemoveAll(static mission => mission.isWaitCompleteAlarm);
        CheckMenuMission(windows.NextMenuMode);
    }

    /// <summary>Reports a visit to a menu if a mission requires it. Guests report nothing.</summary>
    void CheckMenuMission(eMENU_MODE menu)
    {
        if (Login.teamName == "") return;
        menu = menu switch
        {
            >= eMENU_MODE.SINGLE_LEAGUE_DIFFICULT_SELECT and <= eMENU_MODE.SINGLE_LEAGUE_MAIN_OPEN_POST => eMENU_MODE.SINGLE_MODE,
            // all fairs count as the same one
            eMENU_MODE.MIDDLE_AGES_MAIN or eMENU_MODE.PICNIC_MAIN or eMENU_MODE.AFTERLIFE_MAIN => eMENU_MODE.CAT_GRACE_MAIN,
            _ => menu,
        };
        bool isRequired = Journey.HasTaskIn(menu) || CurrentLists.Any(list => list.VisibleMissions.Any(mission =>
            mission.missionContent == eMISSION_TYPE.MENU && mission.shotcutMenu == menu && mission.Status == NOT_CLEAR));
        if (isRequired && Enum.TryParse($"{menu}", out eAPPROACH_MISSION place)) Network.GAME_REQ_MISSION_APPROACH_PROGRESS(place);
    }
}
