namespace Plumefrolic;

/// <content>Messages about the connection itself. They are never held back.</content>
public sealed partial class CNetwork
{
    /// <summary>The scene must introduce the player to the server first.</summary>
    void OnInterfaceNotConnectSuccess(sINTERFACE_NOT_CONNECT_SUCCESS msg)
    {
        Scene?.onNetworkConnected(msg.sessionType, true);
        FinishServerChange();
    }

    /// <summary>A round that needs no server to go on.</summary>
    static bool IsLocalRound => CEngine.Instance?.IsInGamePacketState() == true && !Room.Host.NeedsConnection;

    /// <summary>
    /// Whether the connection broke during a round while an answer was expected, for example to a purchase. The server may have carried out
    /// the request, and only the next login shows what the player has now.
    /// </summary>
    bool hasLostAnswer;

    /// <summary>The scene tells the player. All waits are cleared first, because a wait box would cover the message.</summary>
    void OnInterfaceNotConnectFail(sINTERFACE_NOT_CONNECT_FAIL msg)
    {
        ClearPackets(keepsRound: IsLocalRound);
        Scene?.onNetworkConnected(msg.sessionType, false);
    }

    /// <summary>
    /// Clears everything that was expected. A round on this device continues. A round that is just loading isn't interrupted either; it
    /// reconnects by itself.
    /// </summary>
    void OnInterfaceNotCloseSocket(sINTERFACE_NOT_CLOSE_SOCKET msg)
    {
        DisconnetServer();
        hasLostAnswer |= mSeqProcess.IsWaitingForServer && Scene is SceneMainGame { HasPendingReport: false };
        ClearPackets(keepsRound: IsLocalRound);
        bool isLoadingRound = Scene is not SceneMainGame && (IsLocalRound || UIManager.Instance?.FadeInOut is { IsActionPending: true });
        if (!isLoadingRound) Scene?.onNetworkClose(msg.sessionType, msg.sendFailedType);
    }

    void OnGameNotKeepAlive(sGAME_NOT_KEEPALIVE msg) => Send(new sGAME_REQ_KEEPALIVE());

    /// <summary>The player has logged in elsewhere.</summary>
    void OnGameNotDuplicate(sGAME_NOT_DUPLICATE msg)
    {
        DuplicateLogin = true;
        UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetText("SYS_CONCURRENT_CONNECT"),
            onConfirmCallback: () => SceneLogin.FadeToLogin());
    }
}
