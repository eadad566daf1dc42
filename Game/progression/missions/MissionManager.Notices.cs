using static Plumefrolic.DAILY_MISSION_REWARD_STATUS;

namespace Q4;

/// <content>Tells players of what they have done, and the server of where they look around.</content>
public sealed partial class MissionManager
{
    const float Second = 1f, BetweenQuestions = 10f;

    /// <summary>Seconds without a window before a note that waits for one to close: the next may open at once.</summary>
    const float Quiet = 0.3f;

    readonly List<CChallengeMissionInfo> mResumeCompleteMission = [];
    float sinceCheck, quiet;

    /// <summary>When a new season may be asked for again.</summary>
    double nextQuestion;

    /// <summary>Some reward waits to be taken.</summary>
    public bool IsMissionNotification
    {
        get;
        private set
        {
            field = value;
            MissionNotificationCallback?.Invoke(value);
        }
    }

    /// <summary>Hears at once how it is now.</summary>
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

    /// <summary>Who plays on past midnight has come by on the new day too: the server counts that when it is asked.</summary>
    void CheckDay()
    {
        if (CSceneMgr.Instance.CurrentScene is SceneMainGame) ResumeCompletePopup();
        sinceCheck += Clock.RealDelta;
        if (sinceCheck < Second) return;
        sinceCheck = 0f;
        if (knownDay is null || CSceneMgr.Instance.CurrentScene is not SceneDemo || !Network.IsConnectToGameServer()) return;
        CheckSeason();
        if (knownDay != CertainDay) AskAnew();
    }

    /// <summary>A new season is asked for until the end moves: the server's day may be a moment longer.</summary>
    void CheckSeason()
    {
        if (!IsSeasonOver || Clock.RealTime < nextQuestion) return;
        nextQuestion = Clock.RealTime + BetweenQuestions;
        Network.GAME_REQ_SEASON_MISSION_RESET_SEASON();
    }

    /// <summary>The day also brings new free rounds near the pin, which have a badge of their own.</summary>
    void AskAnew()
    {
        ForgetDay();
        eSERVER_GAME_REQ[] questions =
            [eSERVER_GAME_REQ.GAME_REQ_MISSION_DAILY_INFO, eSERVER_GAME_REQ.GAME_REQ_MISSION_WEEKLY_INFO,
                eSERVER_GAME_REQ.GAME_REQ_MINIGAME_INFO];
        foreach (eSERVER_GAME_REQ question in questions) Network.ForgetInformation(question);
        Network.networkInfoHelper.RequestInfos(questions, static () => { });
    }

    /// <summary>Lights the badges of all that waits, and puts out the others.</summary>
    public void CheckNotification()
    {
        Login.CheckCareTime(); // what a welcome that is over still had can't be taken
        Changes.Mark();
        TickerModel news = TickerModel.Instance;
        news.SetNode("Mission_Daily_Tab", daily.HasWaiting);
        news.SetNode("Mission_Weekly_Tab", weekly.HasWaiting);
        news.SetNode("Mission_Game_Tab", challenge.HasWaiting);
        news.SetNode("Mission_Event_Tab", eventDaily.HasWaiting || this[eMISSION_LIST.EVENT].HasWaiting);
        news.SetNode("Mission_Care_Tab", this[eMISSION_LIST.CARE].HasWaiting);
        IsMissionNotification = All.Any(static list => list.HasWaiting);
    }

    /// <summary>A mission has just been done. A player who is being taught something isn't disturbed.</summary>
    void Tell(CChallengeMissionInfo? mission)
    {
        CheckNotification();
        if (mission is not { isShowCompleteAlarm: true } || Quests.IsPlayingTutorial || mResumeCompleteMission.Contains(mission)) return;
        mResumeCompleteMission.Add(mission);
        if (!mission.isWaitCompleteAlarm) ResumeCompletePopup();
    }

    /// <summary>
    /// Tells of the next, oldest first: at once wherever the player can read it, in a round too, or once no window is open for those that
    /// wait for what a result, a prize or a box has to show. Asked in each frame between rounds, and when the last one has gone.
    /// </summary>
    public void ResumeCompletePopup()
    {
        if (mResumeCompleteMission.Count == 0) return;
        if (Quests.IsPlayingTutorial && !LateNews.Waits) ClearCompleteMission();
        bool isFree = LateNews.IsFree && !UIManager.Instance!.IsUITouchBlock && !Offers.IsOpening;
        quiet = isFree ? quiet + Clock.RealDelta : 0f;
        if (UIWindowManager.Instance?.GetInstancePopup<UI_MissionNotification>() is not null) return;
        mResumeCompleteMission.RemoveAll(static mission => mission.Status != CLEAR_MISSION); // taken meanwhile
        int next = quiet >= Quiet ? 0 : DeviceNotices.IsSeen && LateNews.HasRoomForNote
            ? mResumeCompleteMission.FindIndex(static mission => !mission.isWaitCompleteAlarm) : -1;
        if (next < 0 || next >= mResumeCompleteMission.Count) return;
        CChallengeMissionInfo mission = mResumeCompleteMission[next];
        mResumeCompleteMission.RemoveAt(next);
        quiet = 0f;
        Windows.ShowMissionCompletePopup(mission);
    }

    /// <summary>Something has hidden it too early.</summary>
    public void TellAgain(CChallengeMissionInfo mission) => mResumeCompleteMission.Insert(0, mission);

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
        if (!windows.IsTeamMatchOn()) // what that has brought is told after it
            // the others only wait because a window hid them
            mResumeCompleteMission.RemoveAll(static mission => mission.isWaitCompleteAlarm);
        CheckMenuMission(windows.NextMenuMode);
    }

    /// <summary>Reports a visit if a mission waits for it. Those of a player who has logged out wait for no guest.</summary>
    void CheckMenuMission(eMENU_MODE menu)
    {
        if (Login.teamName == "") return;
        menu = menu switch
        {
            >= eMENU_MODE.SINGLE_LEAGUE_DIFFICULT_SELECT and <= eMENU_MODE.SINGLE_LEAGUE_MAIN_OPEN_POST => eMENU_MODE.SINGLE_MODE,
            // any fair is one
            eMENU_MODE.MIDDLE_AGES_MAIN or eMENU_MODE.PICNIC_MAIN or eMENU_MODE.AFTERLIFE_MAIN => eMENU_MODE.CAT_GRACE_MAIN,
            _ => menu,
        };
        if (Enum.TryParse($"{menu}", out eAPPROACH_MISSION place) && (Journey.LeadsTo(menu) || All.Any(list => list.Shown.Any(mission =>
            mission.missionContent == eMISSION_TYPE.MENU && mission.shotcutMenu == menu && mission.Status == NOT_CLEAR))))
            Network.GAME_REQ_MISSION_APPROACH_PROGRESS(place);
    }
}
