using Q4.GAME;

namespace Plumefrolic;

/// <content>What happens when the player turns away from the game, comes back, or leaves.</content>
public sealed partial class CEngine
{
    protected override void OnCreated()
    {
        base.OnCreated();
        Loop.Closing += AskBeforeQuit;
    }

    protected override void OnDestroyed()
    {
        Loop.Closing -= AskBeforeQuit;
        base.OnDestroyed();
    }

    /// <summary>Whoever closes the window again while he is asked, means it.</summary>
    static void AskBeforeQuit()
    {
        if (UIWindowManager.Instance is not { } windows || windows.GetPopup<UIPopupQuit>() is not null) Quit();
        else windows.ShowQuitPopup();
    }

    public static void Quit() => Loop.RequestQuit();

    /// <summary>
    /// Nobody stops a gauge that he doesn't see: the golfer goes back to the aim. The server's clock is asked for again afterwards.
    /// </summary>
    protected override void OnPaused(bool paused)
    {
        if (!paused)
        {
            if (CNetwork.Instance.IsConnectToGameServer()) CNetwork.Instance.GAME_REQ_SERVER_TIME();
            return;
        }
        Settings.Current.Save();
        SingleRoundingSave.Instance.SaveChanges();
        if (IsGaugeRunState()) CPlayerManager.CurPlayerInstance()?.CancelSwing();
    }

    protected override void OnQuit()
    {
        SingleRoundingSave.Instance.SaveChanges();
        CNetwork.Instance.DisconnetServer();
    }
}
