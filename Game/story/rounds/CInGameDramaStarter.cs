namespace Plumefrolic;

/// <summary>
/// Begins and ends scenes, wherever the player is. Those that a round's act brings by itself are played once; talks, and the scenes
/// before and after a chapter, whenever somebody asks for them.
/// </summary>
public sealed class CInGameDramaStarter : SingletonMono<CInGameDramaStarter>
{
    const string TouchBlock = "DRAMA", HistoryKey = "InGameDramaPlayHistory";

    public ScenarioEngine advEngine;

    /// <summary>All that is seen and touched of a scene.</summary>
    public SceneObject buttonMenu;

    readonly OrderedDictionary<string, ComplusoryEvent> complusoryEventList = [];
    readonly Stack<string> playHistoryList = new();
    Action? dramaFinishedCallback;
    int repeatCnt;

    /// <summary>Stands at the ball, unseen while others talk.</summary>
    CPlayer? hidden;

    /// <summary>
    /// The scene that begins when the player has closed the window that he looks at: it would run below that, and take its touches away.
    /// </summary>
    (string Label, int Page)? coming;

    /// <summary>Made when it is needed for the first time.</summary>
    public static CInGameDramaStarter Made
    {
        get
        {
            if (Instance is { } known) return known;
            return ResourceLoader.LoadPrefab($"{PathData.DRAMA_PATH}Prefabs/DramaPrefab")!.Make(
                UIManager.Instance!.UIRootTransform).Get<CInGameDramaStarter>()!;
        }
    }

    /// <summary>What waits for the end of a scene waits for its beginning, too.</summary>
    public bool IsPlaying => IsShown || coming is not null;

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

    /// <summary>A player who is led elsewhere, by a lost connection for one, doesn't take the scene along.</summary>
    void OnSceneLoaded(Scene scene, bool onTop)
    {
        if (!onTop) Abandon();
    }

    /// <summary>Ends a scene of which nobody wants to hear any more.</summary>
    public void Abandon()
    {
        if (!IsPlaying) return;
        dramaFinishedCallback = null;
        Leave();
    }

    /// <summary>Scenes that have been heard aren't told again, until the game is started anew.</summary>
    public void BeginRound() => repeatCnt = 0;

    /// <summary>Nobody has heard anything yet.</summary>
    public void PlayReset()
    {
        playHistoryList.Clear();
        repeatCnt = 0;
        Settings.Current.Set(HistoryKey, "");
    }

    /// <summary>
    /// The player has come to the ball: whatever the act has for this place is played. Of several scenes the first, the rest later.
    /// </summary>
    public void GoComplusoryEvent()
    {
        if (IsPlaying || CPlayerManager.MyPlayerInstance() is not { } golfer) return;
        uint act = Story.mCurAct;
        int hole = CEngine.Instance!.m_nRoundingIndex, strokes = golfer.GetShotRecordCount();
        var now = new EventCondition(Golfers.GetHaveCharacterSlot(golfer.mCharType)?.level ?? 1,
            CTerrain.GetTerrainGroupByTerrainType(golfer.m_eBallTerrainType), repeatCnt,
            golfer.GetPlayerStat(eABILITY_TYPE.POWER) / CharacterStats.Point);
        ComplusoryEvent? due =
            complusoryEventList.Values.FirstOrDefault(row => row.act_id == act && row.hole == hole && row.shot_cnt <= strokes
            && !IsPlayed(row.event_link) && now.Fulfils(row.condition));
        if (due is not null) StartDrama(due.event_link);
    }

    /// <summary>Asks for a scene by its name.</summary>
    public void DramaEvent(MessageParam[] parameters)
    {
        if (parameters.Length > 0) StartDrama(parameters[0].m_ParamText);
    }

    /// <summary>The scene is told again, with the stroke that it led to.</summary>
    public void ForgetLastScene()
    {
        if (playHistoryList.TryPop(out _)) Settings.Current.Set(HistoryKey, string.Join(',', playHistoryList));
    }

    bool IsPlayed(string label) => label == "" || playHistoryList.Contains(label);

    /// <summary>A scene of the round, which is played once.</summary>
    public void StartDrama(string label)
    {
        if (IsPlayed(label)) return;
        playHistoryList.Push(label);
        Settings.Current.Set(HistoryKey, string.Join(',', playHistoryList));
        repeatCnt++;
        ShowTerrainInput(false);
        Start(label, 0, ReturnToBall);
        DramaTriggerManager.Instance?.UpdateTalkUI(Story.CurActInstance);
    }

    /// <summary>The player may aim, and a guide that gave way to the scene has its turn.</summary>
    static void ReturnToBall()
    {
        PLAYERSTATE? golfer = CPlayerManager.MyPlayerInstance()?.PlayerState;
        ShowTerrainInput(golfer <= PLAYERSTATE.PS_AIM);
        if (golfer == PLAYERSTATE.PS_AIM) Quests.CheckTutorialStartType(eStartTutorialType.ADDRESS);
    }

    /// <summary>A talk, or a scene before or after a round.</summary>
    /// <param name="finishedCallback">Runs once, however the scene ends.</param>
    public void StartDramaForTutorial(string label, int page, Action? finishedCallback)
    {
        Start(label, page, finishedCallback);
        DramaTriggerManager.Instance?.UpdateTalkUI(Act.NULL);
    }

    /// <summary>How an act begins or ends, outside of its round.</summary>
    public void StartDramaForAct(string label, Act act, Action? finishedCallback)
    {
        Start(label, 0, finishedCallback);
        DramaTriggerManager.Instance?.UpdateTalkUI(act);
    }

    /// <summary>A scene that runs already is over with that: somebody may wait for its end.</summary>
    void Start(string label, int page, Action? finished)
    {
        if (IsPlaying) EndDrama();
        CNetwork.RejectInvitation(); // it would wait unseen
        (dramaFinishedCallback, coming) = (finished, (label, page));
        BeginWhenFree();
    }

    protected override void OnFrame() => BeginWhenFree();

    void BeginWhenFree()
    {
        if (coming is not var (label, page) || UIWindowManager.Instance?.ExistPopup == true) return;
        coming = null;
        buttonMenu.Active = true;
        UIManager.Instance?.AddUITouchBlock(TouchBlock);
        ShowGameUI(false);
        advEngine.StartScenario(label, page, EndDrama);
    }

    /// <summary>The scene is over, whether it was heard to its end or not.</summary>
    public void EndDrama()
    {
        Action? finished = dramaFinishedCallback;
        dramaFinishedCallback = null; // a second end must not begin the hole twice
        Leave();
        finished?.Invoke();
    }

    /// <summary>The menu's own music returns.</summary>
    void Leave()
    {
        coming = null;
        if (buttonMenu.Active) advEngine.EndScenario();
        DramaTriggerManager.Instance?.EndCinematic();
        if (UIWindowManager.Instance?.CurrentMenuBase is { IsInGameMenu: false } menu)
            SoundManager.Instance?.PlayBGMForMenuAndCourse($"{menu.MenuMode}", loop: true);
        buttonMenu.Active = false;
        ShowGolfer();
        ShowGameUI(true);
        UIManager.Instance?.RemoveUITouchBlock(TouchBlock);
    }

    /// <summary>He would look out from behind those who talk.</summary>
    public void HideGolfer()
    {
        if (CPlayerManager.MyPlayerInstance() is { PlayerState: <= PLAYERSTATE.PS_AIM } golfer && golfer.IsShow())
            (hidden = golfer).ShowPlayerObject(false);
    }

    /// <summary>The talk is over, or a staged scene needs him.</summary>
    public void ShowGolfer()
    {
        if (hidden != null)
        {
            hidden.ShowPlayerObject(true);
            hidden.SurroundMovement(); // he may have taken over meanwhile
        }
        hidden = null;
    }

    static void ShowTerrainInput(bool show) => UIWindowManager.Instance?.InGame?.UIGameBaseActive(show, typeof(UITerrainInput));

    /// <summary>Of the round, with all that lies over it: the result is seen when nobody talks any more.</summary>
    public static void ShowGameUI(bool show)
    {
        if (UIWindowManager.Instance is not { } windows || !show && windows.InGame is null) return;
        windows.MenuAlphaInStory = windows.GetRoot(UIWindowBase.EnumUIWindowType.inGameOverlay).Object.GetOrAdd<UIGroup>().Alpha = show
            ? 1f : 0f;
    }
}
