namespace Plumefrolic;

/// <summary>The loading screen between two scenes. Packets wait while it is up.</summary>
public sealed class SceneLoading() : SceneBase("Loading")
{
    /// <summary>
    /// Seconds before the next scene is loaded. It waits longer for a fade, which would otherwise freeze halfway during the long frames.
    /// </summary>
    const float LoadDelay = 0.2f, LoadDelayDuringFade = 1f;

    float curTime;

    public override bool IsEnableNetworkUpdate() => false;

    public override void OnEnter(State? oldState)
    {
        bool toRound = CSceneMgr.Instance.IsNextSceneMainGame();
        if (toRound) SoundManager.Instance?.StopBGM(0f);
        CEngine engine = CEngine.Instance!;
        UIBackground.Instance?.StartLoadingScreen(toRound ? engine.m_tSceneName : "",
            isLaterHole: toRound && engine.m_nRoundingIndex > 1);
        base.OnEnter(oldState);
    }

    protected override void OnEnter(SceneBase oldScene)
    {
        base.OnEnter(oldScene);
        curTime = 0f;
        CSceneMgr.Instance.StartLoadingTime = Clock.RealTime;
        MessageQueue.SendEvent("GameRule/ENTER_HOLE_LOADING");
    }

    protected override void SceneUpdateTime(float deltatime)
    {
        curTime += deltatime;
        if (curTime > (UIManager.Instance?.FadeInOut is { IsPlaying: true } ? LoadDelayDuringFade : LoadDelay))
            CSceneMgr.Instance.LoadSceneNextLoading();
    }

    protected override void OnExit(SceneBase? newScene) => MessageQueue.SendEvent("GameRule/EXIT_HOLE_LOADING");

    /// <summary>
    /// The old connection may look intact, so it is closed and the next scene reconnects. A round that only this device plays doesn't need
    /// a connection.
    /// </summary>
    public override void NetworkNotReachable()
    {
        if (!GameEngine.IsInGamePacketState() || Room.Host.NeedsConnection) Network.PushBackSocketClosePacket();
    }
}
