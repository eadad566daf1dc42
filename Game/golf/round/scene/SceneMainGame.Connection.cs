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

    /// <summary>The round is kept as it stands, and the login offers to go on with it.</summary>
    static void ReturnToLogin(SESSION_TYPE missing)
    {
        SingleRoundingSave.Instance.SaveChanges();
        SceneLogin.ShowServerUnreachable(missing);
    }

    /// <summary>Sends again what the server hasn't answered yet.</summary>
    void OnGameAnsReconnect(sGAME_ANS_RECONNECT msg)
    {
        if (msg.err == 0) pendingReport?.Invoke();
    }

    /// <summary>The old connection may still look whole, but nothing has come through it.</summary>
    public override void NetworkNotReachable()
    {
        if (Room.Host.NeedsConnection || pendingReport is not null) Network.PushBackSocketClosePacket();
    }
}
