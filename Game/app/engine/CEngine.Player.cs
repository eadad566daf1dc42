using Q4.GAME;

namespace Plumefrolic;

/// <content>What happens when the player turns away from the game, comes back, or leaves.</content>
public sealed partial class CEngine
{
    static readonly TimeSpan LeastLeap = TimeSpan.FromSeconds(1);

    /// <summary>When the last frame was, by a clock that goes on while the machine sleeps, and by one that nobody can set.</summary>
    (DateTimeOffset Date, long Stamp) lastFrame = Look();

    /// <summary>The program ends to start again.</summary>
    public static bool IsRestarting { get; private set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        Loop.Closing += AskBeforeQuit;
        Screen.Resized += FitDragThreshold;
        FitDragThreshold();
    }

    protected override void OnDestroyed()
    {
        Loop.Closing -= AskBeforeQuit;
        Screen.Resized -= FitDragThreshold;
        base.OnDestroyed();
    }

    /// <summary>A player who closes the window again while the question stands means it.</summary>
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

    static (DateTimeOffset Date, long Stamp) Look() => (Clock.Device.GetUtcNow(), Clock.Device.GetTimestamp());

    /// <summary>
    /// The device's clock also carries the server's on. If it leaps, it was set, or the machine has slept: only the server knows. Until it
    /// has answered, the time goes on as before, or a turn or a day would end too early.
    /// </summary>
    void NoticeSleep()
    {
        (DateTimeOffset Date, long Stamp) now = Look();
        TimeSpan missed = now.Date - lastFrame.Date, leap = missed - Clock.Device.GetElapsedTime(lastFrame.Stamp, now.Stamp);
        lastFrame = now;
        if (missed > TimeSpan.FromSeconds(CConst.MULTI_GAME_SLEEP_RECONNECT_TIME)) WakeUp(missed);
        if (leap.Duration() >= LeastLeap && Network.IsConnectToGameServer())
        {
            ServerClock.Outlast(leap);
            Network.GAME_REQ_SERVER_TIME();
        }
        if (!Room.IsShared) CPlayerManager.CurPlayerInstance()?.TurnTime.Outlast(missed); // nobody has waited: the computer slept, too
    }

    /// <summary>
    /// The machine has slept. Players who wait to be called back would be called late by as many hours: no notice counts them.
    /// </summary>
    public static void WakeUp(TimeSpan slept)
    {
        LeaveMissedRound();
        if (!DeviceNotices.IsSeen) PushManager.Instance.CheckLocalPush(slept);
    }

    /// <summary>The others have played on without this machine: their round is found again by way of the login.</summary>
    static void LeaveMissedRound()
    {
        if (CSceneMgr.Instance.CurrentScene is SceneMainGame round && !round.IsStopUpdate() && Room.Host.NeedsLine
            && Network.IsConnect(SESSION_TYPE.MULTI)) Network.PushBackSocketClosePacket();
    }

    /// <summary>
    /// Nobody stops a gauge that he doesn't see: the golfer goes back to the aim, unless it plays alone. The server's clock is asked for
    /// again afterwards.
    /// </summary>
    protected override void OnPaused(bool paused)
    {
        DeviceNotices.IsSeen = !paused;
        if (!paused)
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
