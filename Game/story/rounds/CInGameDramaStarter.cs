namespace Plumefrolic;

/// <summary>
/// Starts and ends scenes, wherever the player is. The scenes of a round's act are played once; conversations, and the scenes before and
/// after a chapter, whenever they are requested.
/// </summary>
public sealed class CInGameDramaStarter : SingletonMono<CInGameDramaStarter>
{
    const string TouchBlock = "DRAMA", HistoryKey = "InGameDramaPlayHistory";

    public ScenarioEngine advEngine;

    /// <summary>The visible part of a scene, with its buttons.</summary>
    public SceneObject buttonMenu;

    readonly OrderedDictionary<string, ComplusoryEvent> complusoryEventList = [];
    readonly Stack<string> playHistoryList = new();
    Action? dramaFinishedCallback;
    int repeatCnt;

    /// <summary>The golfer at the ball, who is hidden during a scene.</summary>
    CPlayer? hiddenGolfer;

    /// <summary>
    /// The scene that starts when the player has closed the current window. Otherwise it would run below the window, and block its input.
    /// </summary>
    (string Label, int Page)? pendingScene;

    /// <summary>Created on first use.</summary>
    public static CInGameDramaStarter ExistingOrNew
    {
        get
        {
            if (Instance is { } existing) return existing;
            return ResourceLoader.LoadPrefab($"{PathData.DRAMA_PATH}Prefabs/DramaPrefab")!
                .Create(UIManager.Instance!.UIRootTransform).Get<CInGameDramaStarter>()!;
        }
    }

    /// <summary>Also true for a scene that hasn't started yet, so that others wait for it, too.</summary>
    public bool IsPlaying => IsShown || pendingScene is not null;

    public bool IsShown => advEngine.IsPlaying;

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
        MessageQueue.RegisterHandler("DramaStarter", this);
        Scenes.Loaded += OnSceneLoaded;
        PlayReset();
        buttonMenu.Active = false;
        foreach (ComplusoryEvent row in BinaryParser.StartLoadData<ComplusoryEvent>("COMPULSORY_EVENT_data"))
            complusoryEventList.TryAdd(row.id, row);
    }

    protected override void OnDestroyed()
    {
        Scenes.Loaded -= OnSceneLoaded;
        if (MessageQueue.CheckInit()) MessageQueue.UnRegisterHandler("DramaStarter", this);
        base.OnDestroyed();
    }

    /// <summary>Ends the scene when the player is led elsewhere, for example after a lost connection.</summary>
    void OnSceneLoaded(Scene scene, bool isOnTop)
    {
        if (!isOnTop) Abandon();
    }

    /// <summary>Ends a scene early, without calling its callback.</summary>
    public void Abandon()
    {
        if (!IsPlaying) return;
        dramaFinishedCallback = null;
        HideScene();
    }

    /// <summary>Starts a new round. Scenes that were already played aren't repeated until the game is restarted.</summary>
    public void BeginRound() => repeatCnt = 0;

    /// <summary>Forgets which scenes were played.</summary>
    public void PlayReset()
    {
        playHistoryList.Clear();
        repeatCnt = 0;
        Settings.Current.Set(HistoryKey, "");
    }

    /// <summary>Plays the scene of the act for the current stroke. If there are several, the others follow later.</summary>
    public void GoComplusoryEvent()
    {
        if (IsPlaying || CPlayerManager.MyPlayerInstance() is not { } golfer) return;
        uint act = Story.mCurAct;
        int hole = GameEngine.m_nRoundingIndex, strokes = golfer.GetShotRecordCount();
        var roundState = new EventRoundState(Golfers.GetHaveCharacterSlot(golfer.mCharType)?.level ?? 1,
            CTerrain.GetTerrainGroupByTerrainType(golfer.m_eBallTerrainType), repeatCnt,
            golfer.GetPlayerStat(eABILITY_TYPE.POWER) / CharacterStats.Point);
        ComplusoryEvent? dueEvent = complusoryEventList.Values.FirstOrDefault(row => row.act_id == act && row.hole == hole
            && row.shot_cnt <= strokes && !IsPlayed(row.event_link) && roundState.Meets(row.condition));
        if (dueEvent is not null) StartDrama(dueEvent.event_link);
    }

    /// <summary>Starts a scene by its name.</summary>
    public void DramaEvent(MessageParam[] parameters)
    {
        if (parameters.Length > 0) StartDrama(parameters[0].m_ParamText);
    }

    /// <summary>Lets the last scene be played again, together with its stroke.</summary>
    public void ForgetLastScene()
    {
        if (playHistoryList.TryPop(out _)) Settings.Current.Set(HistoryKey, string.Join(',', playHistoryList));
    }

    bool IsPlayed(string label) => label == "" || playHistoryList.Contains(label);

    /// <summary>Starts a scene of the round, which is played only once.</summary>
    public void StartDrama(string label)
    {
        if (IsPlayed(label)) return;
        playHistoryList.Push(label);
        Settings.Current.Set(HistoryKey, string.Join(',', playHistoryList));
        repeatCnt++;
        ShowTerrainInput(false);
        StartScene(label, 0, ReturnToBall);
        DramaTriggerManager.Instance?.UpdateTalkUI(Story.CurActInstance);
    }

    /// <summary>Lets the player aim, and starts a guide that has waited for the scene.</summary>
    static void ReturnToBall()
    {
        PLAYERSTATE? state = CPlayerManager.MyPlayerInstance()?.PlayerState;
        ShowTerrainInput(state <= PLAYERSTATE.PS_AIM);
        if (state == PLAYERSTATE.PS_AIM) Quests.CheckTutorialStartType(eStartTutorialType.ADDRESS);
    }

    /// <summary>Starts a conversation, or a scene before or after a round.</summary>
    /// <param name="finishedCallback">Called once, however the scene ends.</param>
    public void StartDramaForTutorial(string label, int page, Action? finishedCallback)
    {
        StartScene(label, page, finishedCallback);
        DramaTriggerManager.Instance?.UpdateTalkUI(Act.NULL);
    }

    /// <summary>Starts the scene before or after the round of an act.</summary>
    public void StartDramaForAct(string label, Act act, Action? finishedCallback)
    {
        StartScene(label, 0, finishedCallback);
        DramaTriggerManager.Instance?.UpdateTalkUI(act);
    }

    /// <summary>Starts a scene. A running one is ended first, because somebody may be waiting for its end.</summary>
    void StartScene(string label, int page, Action? onFinished)
    {
        if (IsPlaying) EndDrama();
        CNetwork.RejectInvitation(); // it would be hidden by the scene
        (dramaFinishedCallback, pendingScene) = (onFinished, (label, page));
        StartWhenNoPopup();
    }

    protected override void OnFrame() => StartWhenNoPopup();

    void StartWhenNoPopup()
    {
        if (pendingScene is not var (label, page) || UIWindowManager.Instance?.ExistPopup == true) return;
        pendingScene = null;
        buttonMenu.Active = true;
        UIManager.Instance?.AddUITouchBlock(TouchBlock);
        ShowGameUI(false);
        advEngine.StartScenario(label, page, EndDrama);
    }

    /// <summary>Called when the scene is over, or was skipped.</summary>
    public void EndDrama()
    {
        Action? onFinished = dramaFinishedCallback;
        dramaFinishedCallback = null; // the callback must not run twice
        HideScene();
        onFinished?.Invoke();
    }

    /// <summary>Hides the scene, and plays the menu's own music again.</summary>
    void HideScene()
    {
        pendingScene = null;
        if (buttonMenu.Active) advEngine.EndScenario();
        DramaTriggerManager.Instance?.EndCinematic();
        if (UIWindowManager.Instance?.CurrentMenuBase is { IsInGameMenu: false } menu)
            SoundManager.Instance?.PlayBGMForMenuAndCourse($"{menu.MenuMode}", loop: true);
        buttonMenu.Active = false;
        ShowGolfer();
        ShowGameUI(true);
        UIManager.Instance?.RemoveUITouchBlock(TouchBlock);
    }

    /// <summary>Hides the golfer, who would be visible behind the speakers.</summary>
    public void HideGolfer()
    {
        if (CPlayerManager.MyPlayerInstance() is { PlayerState: <= PLAYERSTATE.PS_AIM } golfer && golfer.IsShow())
            (hiddenGolfer = golfer).ShowPlayerObject(false);
    }

    /// <summary>Shows the golfer again, after a conversation or for a staged scene.</summary>
    public void ShowGolfer()
    {
        if (hiddenGolfer != null)
        {
            hiddenGolfer.ShowPlayerObject(true);
            hiddenGolfer.StartMovementEffects(); // it may be this golfer's turn by now
        }
        hiddenGolfer = null;
    }

    static void ShowTerrainInput(bool show) => UIWindowManager.Instance?.InGame?.UIGameBaseActive(show, typeof(UITerrainInput));

    /// <summary>Shows or hides the round's HUD with everything above it. The result isn't shown until nobody is talking any more.</summary>
    public static void ShowGameUI(bool show)
    {
        if (UIWindowManager.Instance is not { } windows || !show && windows.InGame is null) return;
        UIGroup overlay = windows.GetRoot(UIWindowBase.EnumUIWindowType.inGameOverlay).Object.GetOrAdd<UIGroup>();
        windows.MenuAlphaInStory = overlay.Alpha = show ? 1f : 0f;
    }
}
