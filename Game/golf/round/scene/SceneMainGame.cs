using Q4.GAME;

namespace Plumefrolic;

/// <summary>The round in play. The scene is entered again for every hole, with that hole's engine scene.</summary>
public sealed partial class SceneMainGame() : SceneBase("MainGame")
{
    /// <summary>Seconds that a hole allows for each stroke of its par.</summary>
    const float SecondsPerPar = 100f;

    bool m_bFirstUpdate = true;

    /// <summary>Whether everybody stands in the right place, so that messages may be handled.</summary>
    bool isHoleReady;

    bool m_bStopUpdate;

    /// <summary>Whether the online round has lost its server and is about to return to the login.</summary>
    bool hasLostServer;
    CPlayer? m_kFirstViewPlayer;
    double m_fHoleStartTime;
    float m_fHoleCurTime;
    float m_fHoleTotalTime;
    float m_fHoleRemainTime;

    static UIIngameShow? HudTexts => UIWindowManager.Instance?.InGame?.GetGameUI<UIIngameShow>();

    public override string SceneResourceName => GameEngine.m_tSceneName;

    public float GetHoleCurTime() => m_fHoleCurTime;

    public float GetHoleRemainTime() => m_fHoleRemainTime;

    public bool IsStopUpdate() => m_bStopUpdate;

    /// <summary>Whether a player has given up the match, which decides the hole before it is finished.</summary>
    public bool IsMatchGiveUp { get; private set; }

    public void SetMatchGiveUp() => IsMatchGiveUp = true;

    /// <summary>Freezes the round until the next hole starts.</summary>
    public void StopUpdate()
    {
        m_bStopUpdate = true;
        UIManager.Instance?.AddGameTouchBlock("STOP_UPDATE");
    }

    /// <summary>
    /// Messages wait until every golfer is loaded and the first one shown stands at the ball, or the camera has left that golfer.
    /// </summary>
    public override bool IsEnableNetworkUpdate()
    {
        if (!base.IsEnableNetworkUpdate() || m_bFirstUpdate || !isHoleReady) return false;
        if (m_kFirstViewPlayer is { m_bMain: true } first && first.PlayerState < PLAYERSTATE.PS_STANDBY) return false;
        m_kFirstViewPlayer = null;
        return true;
    }

    protected override void OnEnter(SceneBase oldScene)
    {
        MessageQueue.RegisterHandler(nameof(SceneMainGame), this);
        base.OnEnter(oldScene);
        Inventory.TutorialSpendItemClear();
        RoundObjects.Create();
        if (Room.IsGameTipMode) LessonMarks.CreateMarks(GameEngine.m_tSceneName);
        RoundCamera.ChangeState(nameof(TempCamera));
        byte hole = GameEngine.m_nRoundingIndex;
        MessageQueue.SendEvent("GameRule/INIT_SCENE_PLAYER", [new MessageParam(hole)]);
        CPlayerManager.SetStateAll(PLAYERSTATE.PS_COUNT); // nobody does anything behind the loading picture
        MessageQueue.SendEvent("GameRule/INIT_SCENE_UI");
        SoundManager.Instance?.StopBGM(0f);
        SoundManager.Instance?.PlayBGMForMenuAndCourse(GameEngine.HoleMusic, loop: true);
        if (hole == 1) InitCourse();
        GameEngine.StartRoutine(InitHole());
        if (Room.IsBuiltInTutorialMode) UIManager.Instance?.AddGameTouchBlock("IsBuiltInTutorialMode");
        Network.ReportLostConnection();
    }

    static void InitCourse()
    {
        CPlayerManager.InitCourse();
        MessageQueue.SendEvent("GameRule/INIT_COURSE");
    }

    protected override void OnExit(SceneBase? newScene)
    {
        MessageQueue.UnRegisterHandler(nameof(SceneMainGame), this);
        sharedResult?.Stop(); // otherwise the score card could open in the lobby
        pendingReport = null; // it belongs to this round
        (m_bFirstUpdate, isHoleReady, golferWaitTime) = (true, false, 0f);
        RoundCamera.ChangeState(nameof(TempCamera)); // an open map would otherwise close audibly when the next round begins
        Inventory.TutorialSpendItemClear();
        UIManager.Instance?.RemoveGameTouchBlock("IsBuiltInTutorialMode");
        EffectDirector.Instance?.ClearRootEffectMaker(); // golfers outlive the scene, and would take its effects along
        SingleRoundingSave.Instance.SaveChanges();
        Terrain.StopWindSound();
        SoundManager.Instance?.StopAllGameSE();
        SoundManager.Instance?.StopGallery(0f); // the applause would continue in the lobby
    }

    protected override void SceneUpdateTime(float deltatime)
    {
        if (m_bStopUpdate) return;
        Room.Host.Update();
        if (!GameEngine.IsGaugeRunState() && !AreGolfersLoaded()) return;
        m_bFirstUpdate = false;
        UpdateHoleClock(deltatime);
        Room.Update(deltatime);
        CPlayerManager.UpdateTime(deltatime);
        photo?.Update();
        if (CGauge.Instance.m_bGaugeRunState) CGauge.Instance.UpdateGaugeTime(CGauge.FrameTime, test: false);
        RoundCamera.UpdateTime(deltatime);
        CEffectManager.Instance?.UpdateTime(deltatime);
        CameraDirection.Instance?.UpdateTime(deltatime);
        Terrain.UpdateTime(deltatime);
        Quests.Update(deltatime);
    }

    protected override void SceneLateUpdateTime(float deltatime)
    {
        CPlayerManager.LateUpdateTime(deltatime);
        RoundCamera.LateUpdateTime(deltatime);
        Terrain.LateUpdateTime();
        Quests.LateUpdate();
    }

    void UpdateHoleClock(float deltatime)
    {
        if (!GameEngine.IsHoleStart()) return;
        if (GameEngine.IsHoleTeeStart()) m_fHoleCurTime += deltatime;
        m_fHoleRemainTime = MathF.Max(0f, (float)(m_fHoleStartTime + m_fHoleTotalTime - Clock.RealTime));
    }

    /// <summary>The hole is open: the player's golfer tees off.</summary>
    public void OnGameNotGameHolePlay(sGAME_NOT_GAME_HOLE_PLAY msg)
    {
        GameEngine.StartHoleTeeOff();
        GameEngine.StartHole();
        m_fHoleStartTime = Clock.RealTime - (ServerClock.GetCurrentTime() - msg.startTime.ToDateTime()).TotalSeconds;
        bool everyoneStarts = Room.MultiGameMode is eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB or eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY;
        if (!everyoneStarts && msg.firstShotPlayerVexaKey != Room.m_tMyPlayer.userVexaKey) return;
        if (CPlayerManager.MyPlayerInstance() is not { } golfer) return;
        if (Room.IsShared && (golfer.IsHoleOut() || golfer.IsWaitingForPartner))
        {
            golfer.TurnStartTime = msg.startTime; // the watched player's clock keeps running
            WatchOthers(golfer);
            return;
        }
        golfer.GAME_NOT_GAME_HOLE_PLAY(msg.startTime);
    }
}
