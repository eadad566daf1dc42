using System.Collections;
using Q4.GAME;

namespace Plumefrolic;

/// <content>
/// The connection breaks in the middle of a round. One that this device plays goes on and finds its server again by itself; one with others
/// goes back to the login, and from there to the others.
/// </content>
public sealed partial class SceneMainGame
{
    /// <summary>Seconds between two tries; each one that fails doubles them.</summary>
    const float FirstPause = 2f;
    const float LongestPause = 60f;

    float reconnectPause = FirstPause;
    Routine? nextTry;

    public override void onNetworkClose(SESSION_TYPE type, int sendFailedType)
    {
        SingleRoundingSave.Instance.SaveChanges();
        if (Network.DuplicateLogin) StopUpdate(); // who plays elsewhere now is asked back to the login
        else if (Room.IsMultiGame && !IsSharedRoundOver) LoseOnlineRound();
        else if (untold is not null) UIWindowManager.Instance?.ShowReconnectPopup(type);
        else if (!Room.IsMultiGame) Reconnect(type);
    }

    public override void onNetworkConnected(SESSION_TYPE type, bool bSuccess)
    {
        if (bSuccess)
        {
            reconnectPause = FirstPause;
            Network.GAME_REQ_RECONNECT();
        }
        else if (untold is not null || Room.IsMultiGame) UIWindowManager.Instance?.ShowReconnectPopup(type);
        else TryLater(type);
    }

    /// <summary>The old connection may still look whole, but nothing has come through it.</summary>
    public override void NetworkNotReachable()
    {
        if (Room.IsMultiGame || untold is not null) Network.PushBackSocketClosePacket();
    }

    void Reconnect(SESSION_TYPE type)
    {
        if (Network.IsPossibleNetwork()) Network.ConnectServer(type);
        else TryLater(type);
    }

    /// <summary>Nobody who plays alone needs to hear of it, as long as there is nothing to tell the server.</summary>
    void TryLater(SESSION_TYPE type)
    {
        nextTry?.Stop();
        nextTry = Engine.StartRoutine(TryAgain(type));
    }

    IEnumerator TryAgain(SESSION_TYPE type)
    {
        yield return Wait.Seconds(reconnectPause);
        reconnectPause = MathF.Min(reconnectPause * 2f, LongestPause);
        if (Engine.IsInGamePacketState() && !Network.IsConnectToGameServer() && untold is null) Reconnect(type);
    }
}
