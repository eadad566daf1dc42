using Q4.GAME;

namespace Plumefrolic;

/// <content>
/// Handles a connection that breaks during a round. A round run by this device continues and reconnects; if no server can be reached, the
/// player returns to the login.
/// </content>
public sealed partial class SceneMainGame
{
    public override void onNetworkClose(SESSION_TYPE type, int sendFailedType)
    {
        SingleRoundingSave.Instance.SaveChanges();
        if (Network.DuplicateLogin) StopUpdate(); // the player has logged in elsewhere and is sent to the login
        else Room.Host.OnConnectionLost(type);
    }

    public override void onNetworkConnected(SESSION_TYPE type, bool bSuccess)
    {
        if (Room.IsBuiltInTutorialMode) return;
        if (bSuccess) Network.GAME_REQ_RECONNECT();
        else ReturnToLogin(type);
    }

    /// <summary>Saves the round and returns to the login, which offers to continue it.</summary>
    static void ReturnToLogin(SESSION_TYPE unreachableServer)
    {
        SingleRoundingSave.Instance.SaveChanges();
        SceneLogin.ShowServerUnreachable(unreachableServer);
    }

    /// <summary>Sends again what the server hasn't answered yet.</summary>
    void OnGameAnsReconnect(sGAME_ANS_RECONNECT msg)
    {
        if (msg.err == 0) pendingReport?.Invoke();
    }

    /// <summary>Closes the old connection, which may look intact although it no longer works.</summary>
    public override void NetworkNotReachable()
    {
        if (Room.Host.NeedsConnection || pendingReport is not null) Network.PushBackSocketClosePacket();
    }
}
