namespace Plumefrolic;

/// <summary>The lobby: everything that a player can do starts here.</summary>
public sealed class UIMainMenu : UIMenuBase
{
    const float Interval = 3f;

    public Image m_MatchGolfer;
    public UIHotTime[] m_HotTimes;
    public GolferTalk m_Talk;
    public UIInfiniteBanner mUIBanner;
    public UI_PlayerInfoProto m_Player;

    /// <summary>Leads to the ways to play against others, as soon as there is one beside the quick match.</summary>
    public SceneObject m_More;

    LobbyStage? stage;
    float untilHotTimes;

    protected override void OnCreated()
    {
        isMain = true;
        base.OnCreated();
    }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        Golfers.CurrentCharacter = Golfers.m_leaderCharacter;
        stage = LobbyStage.Open(Golfers.m_leaderCharacter, besideCard: false);
        ShowHotTimes();
        ShowMatchGolfer();
        mUIBanner.Init();
        m_More.Active = UILobbyModeStart.HasAny;
        UILobbyButton.Arrange(Object);
        if (Journey.mStartQuestState >= eORB_JOURNEY_STATE.eORB_JOURNEY_BINGO) Quests.CheckTutorialStartType(eStartTutorialType.CHECK_STARTQUEST_FINISH);
    }

    /// <summary>What a round has brought on is told when the player is back. A new day has its present ready, and nothing else is offered beside it.</summary>
    public override void OnEnterAnimationFinishCallback(Metadata? metadata)
    {
        base.OnEnterAnimationFinishCallback(metadata);
        Mails.KeepFresh();
        Web.GAME_REQ_CHECK_NEW_MAIL();
        Prides.Ask();
        Clans.KeepFresh();
        (CSceneMgr.Instance.CurrentScene as SceneDemo)?.OweNews();
    }

    /// <summary>The story begins after the first round, and nothing else comes before that.</summary>
    public static bool MayTellNews => MemorySteps.IsTold("guide_story") || Golfers.BestLevel > CharacterSlotData.FirstLevel;

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        ShowHotTimes();
        ShowMatchGolfer();
        UILobbyButton.Arrange(Object);
    }

    /// <summary>Matches may be somebody else's strength than the leader's.</summary>
    void ShowMatchGolfer() => UIUtil.ShowGolferIcon(Golfers.GetCharacterDeck(eDeckType.match)[0], m_MatchGolfer);

    protected override void OnFrame()
    {
        untilHotTimes -= Clock.RealDelta;
        if (untilHotTimes > 0f) return;
        ShowHotTimes();
        Mails.KeepFresh();
        Friends.KeepFresh();
        Clans.KeepFresh();
    }

    void ShowHotTimes()
    {
        untilHotTimes = Interval;
        foreach (UIHotTime time in m_HotTimes) time.Refresh();
    }

    /// <summary>The back key closes the list of treats before it leads out of the game.</summary>
    public override bool OnTouchBackButton()
    {
        if (!m_Player.mBuffPopupParent.Active) return true;
        m_Player.CloseBuffPopup();
        return false;
    }

    public void OnClickGolfer()
    {
        stage?.Greet();
        m_Talk.Say(Golfers.m_leaderCharacter);
    }

    public void OnClickTraining() => Windows.ShowPopupLobbyModeSelect(eLOBBY_GAMEMODE.TRAINING);

    /// <summary>Straight to the tour while it is the only competition.</summary>
    public void OnClickCompetition()
    {
        if (UIWindowManager.HasMenu(eMENU_MODE.MINIGAME_MODE) || UIWindowManager.HasMenu(eMENU_MODE.TOUR_ENTRANCE))
            Windows.ShowPopupLobbyModeSelect(eLOBBY_GAMEMODE.COMPETITION);
        else Windows.EnterMenu(eMENU_MODE.TOUR_MODE);
    }

    public void OnClickMatchGolfer() => Windows.ShowCharacterSelectPopup(eDeckType.match);

    public void OnClickStart() => Windows.ShowPopupLobbyStartModeSelect();

    public void OnClickOption() => Windows.ShowPopupOption();
}
