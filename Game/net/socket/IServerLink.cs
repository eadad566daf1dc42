namespace Plumefrolic;

/// <summary>
/// The connection to a game server. At most one session is open at a time. Changes of its state are reported as messages, so that the game
/// handles them in turn.
/// </summary>
public interface IServerLink
{
    /// <summary>The open session; NONE without one.</summary>
    SESSION_TYPE ConnectedType { get; }

    /// <summary>Closes the current session, if any, and starts another.</summary>
    void Connect(SESSION_TYPE type, string host, int port);

    /// <summary>Ends the session without a notice.</summary>
    void DisConnect();

    /// <returns>False if there is no session, or if it has just broken.</returns>
    bool Send(AsyncSocketClass request);

    /// <summary>The next message, if one has come.</summary>
    bool GetQData(out CPacketWrapper packet);
}
