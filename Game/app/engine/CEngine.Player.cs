using Q4.GAME;

namespace Plumefrolic;

/// <content>What happens when the player switches to another program, returns, or quits.</content>
public sealed partial class CEngine
{
    static readonly TimeSpan MinClockJump = TimeSpan.FromSeconds(1);

    /// <summary>
    /// The time of the last frame on two clocks: one that continues while the computer sleeps, and one that can't be set.
    /// </summary>
    (DateTimeOffset Date, long Stamp) lastFrame = ReadClocks();

    /// <summary>Whether the program is ending in order to restart.</summary>
    public static bool IsRestarting { get; private set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        Loop.Closing += AskBeforeQuit;
        Screen.Resized += UpdateDragThreshold;
        UpdateDragThreshold();
    }

    protected override void OnDestroyed()
    {
        Loop.Closing -= AskBeforeQuit;
        Screen.Resized -= UpdateDragThreshold;
        base.OnDestroyed();
    }

    /// <summary>If the player closes the window again while the question is open, the game quits.</summary>
    static void AskBeforeQuit()
    {
        if (UIWindowManager.Instance is not { } windows || windows.GetPopup<UIPopupQuit>() is not null) Quit();
        else windows.ShowQuitPopup();
    }

    public static void Quit() => Loop.RequestQuit();

    public static void RestartApp()
    {
        IsRestarting = true;
        Quit();
    }

    static (DateTimeOffset Date, long Stamp) ReadClocks() => (Clock.Device.GetUtcNow(), Clock.Device.GetTimestamp());

    /// <summary>
    /// The server's time is calculated with the device's clock. If that jumps, either it was set or the computer has slept, and only the
    /// server knows the right time. Until it answers, time continues as before, so that no turn or day ends too early.
    /// </summary>
    void DetectSleep()
    {
        (DateTimeOffset Date, long Stamp) now = ReadClocks();
        TimeSpan elapsed = now.Date - lastFrame.Date, clockJump = elapsed - Clock.Device.GetElapsedTime(lastFrame.Stamp, now.Stamp);
        lastFrame = now;
        if (elapsed > TimeSpan.FromSeconds(CConst.MULTI_GAME_SLEEP_RECONNECT_TIME)) HandleWakeUp(elapsed);
        if (clockJump.Duration() >= MinClockJump && Network.IsConnectToGameServer())
        {
            ServerClock.AdjustForClockJump(clockJump);
            Network.GAME_REQ_SERVER_TIME();
        }
        // nobody waits while the computer sleeps
        if (!Room.IsShared) CPlayerManager.CurPlayerInstance()?.TurnTime.AdjustForClockJump(elapsed);
    }

    /// <summary>
    /// Called after the computer has slept. Notifications are scheduled again, because their timers stood still and they would come late.
    /// </summary>
    public static void HandleWakeUp(TimeSpan sleepTime)
    {
        LeaveMissedRound();
        if (!DesktopNotifications.IsGameFocused) PushManager.Instance.CheckLocalPush(sleepTime);
    }

    /// <summary>The others have continued without this computer. The login finds their round again.</summary>
    static void LeaveMissedRound()
    {
        if (CSceneMgr.Instance.CurrentScene is SceneMainGame round && !round.IsStopUpdate() && Room.Host.NeedsConnection
            && Network.IsConnect(SESSION_TYPE.MULTI)) Network.PushBackSocketClosePacket();
    }

    /// <summary>
    /// Cancels the shot if the player leaves while the gauge runs, unless the golfer plays automatically. On return, the server's time is
    /// requested again.
    /// </summary>
    protected override void OnPaused(bool isPaused)
    {
        DesktopNotifications.IsGameFocused = !isPaused;
        if (!isPaused)
        {
            PushManager.Instance.RemoveLocalPush();
            if (Network.IsConnectToGameServer()) Network.GAME_REQ_SERVER_TIME();
            return;
        }
        Settings.Current.Save();
        SingleRoundingSave.Instance.SaveChanges();
        PushManager.Instance.CheckLocalPush();
        if (IsGaugeRunState() && !Room.m_tMyPlayer.IsAutoPlaying) CPlayerManager.CurPlayerInstance()?.ShotCancelAction(observeshot: false);
    }

    protected override void OnQuit()
    {
        SingleRoundingSave.Instance.SaveChanges();
        Network.DisconnetServer();
    }
}
