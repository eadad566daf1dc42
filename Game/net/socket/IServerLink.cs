namespace Plumefrolic;

/// <summary>
/// The way to a game server. At most one session is open at a time; what becomes of it is told by notices among the messages, so that
/// the game hears of it at its own pace.
/// </summary>
public interface IServerLink
{
    /// <summary>The open session; NONE without one.</summary>
    SESSION_TYPE ConnectedType { get; }

    /// <summary>Leaves the session of the moment, if any, and begins another.</summary>
    void Connect(SESSION_TYPE type, string host, int port);

    /// <summary>Ends the session without a notice.</summary>
    void DisConnect();

    /// <returns>False if there is no session, or if it has just broken.</returns>
    bool Send(AsyncSocketClass request);

    /// <summary>The next message, if one has come.</summary>
    bool GetQData(out CPacketWrapper packet);
}
