namespace Plumefrolic;

/// <summary>The lobby.</summary>
public sealed partial class SceneDemo() : SceneBase("Demo")
{
    /// <summary>Seconds in the lobby after which the tour's ranks are asked for again.</summary>
    const float RankRefreshInterval = 600f;

    float competitionRankingUpdateTime;

    /// <summary>Whether a player who needs a guide has got one during this visit.</summary>
    bool hasShownGuide;

    /// <summary>Whether there may be news. They wait until no guide is running and no window is open.</summary>
    bool hasPendingNews;

    /// <summary>
    /// Whether the player has just arrived, or something covers the lobby or has just done so. Afterwards the player is told about a
    /// finished match season and gets trophies.
    /// </summary>
    bool isNewsCheckDue;

    protected override void OnEnter(SceneBase oldScene)
    {
        hasShownGuide = hasPendingNews = false;
        base.OnEnter(oldScene);
        Network.ReportLostConnection();
        Vexa.CheckBlackList();
        PushManager.Instance.CheckAfterLogin();
        AssetBundleRealTimeChecker content = AssetBundleRealTimeChecker.Instance;
        if (oldScene is SceneLoading && content.IsCDNCheck()) content.CheckCDNAfterLogin();
        EffectDirector.Create();
        if (UIWindowManager.Instance is not { } windows) return;
        windows.CheckDisposableMenu();
        LeaveMultiplayChannel(windows);
        Clans.InitMember();
        Network.SendPendingLesson();
        if (Login.teamName != "") Web.GAME_REQ_TEAMMATCH_UPDATE_OVERALL(Golfers.GetPlayerOverall());
        windows.PreviousMenu(windows.mConditionalEnterMenuMetadata);
        windows.mConditionalEnterMenuMetadata = null;
    }

    /// <summary>Called when the player returns to the lobby.</summary>
    public void QueueNews() => hasPendingNews = isNewsCheckDue = true;

    /// <summary>Called when there may be new trophies. The daily board still comes before them.</summary>
    public void QueueTrophyCheck() => isNewsCheckDue = true;

    protected override void SceneUpdateTime(float deltatime)
    {
        Quests.Update(deltatime);
        competitionRankingUpdateTime += deltatime;
        if (competitionRankingUpdateTime >= RankRefreshInterval)
        {
            competitionRankingUpdateTime = 0f;
            if (Tour is { m_bCompetitionEnd: false } && !Tour.IsFirstStartCompetition()) Tour.RequestRanks(static () => { });
        }
        if (UIWindowManager.Instance?.CurrentMenuBase is UIMainMenu) ShowNews();
        else hasPendingNews = false; // returning to the main menu will show them
        if (hasPendingNews) return;
        Offers.CheckShowConditionPackage();
        Missions.ResumeCompletePopup();
    }

    void ShowNews()
    {
        if (UIManager.Instance!.IsUITouchBlock || Windows.GetPopup<UIPopupQuit>() is not null) return;
        if (!hasShownGuide)
        {
            hasShownGuide = true;
            QueueNews();
            Quests.CheckTutorialStartType(eStartTutorialType.LOBBY_SCENE_ENTER);
        }
        else if (DeferredNotifications.MustWait || Quests.IsPlayingTutorial) isNewsCheckDue = true;
        else if (isNewsCheckDue)
        {
            bool showsNews = hasPendingNews && UIMainMenu.CanShowNews;
            hasPendingNews &= !showsNews;
            if (showsNews && Windows.CheckOpenEventManagePopup()) return; // the daily board comes first, the rest after it
            isNewsCheckDue = false;
            Matches.CheckMatchSeasonInit(Matches.CloseOldSeason);
            Prides.PresentNewTrophies();
        }
    }

    protected override void OnExit(SceneBase? newScene) => UIWindowManager.Instance?.ForceCloseAllMenu();
}
