using System.Collections;

namespace Plumefrolic;

/// <summary>
/// The player's connection to the chat. It logs in, notices when the server stops answering, and reconnects by itself. If the player logs
/// in from another device, it only reconnects when the chat is opened here.
/// </summary>
public sealed partial class Q4Messenger : SingletonMono<Q4Messenger>
{
    /// <summary>Seconds between two pings, and before another attempt to connect.</summary>
    const float PING_TERM = 10f;

    Q4ChatClient client;
    ServerInfo? svr_info;
    Routine? session;
    Routine? retryRoutine;
    int m_pingNum;
    bool isLoggedInElsewhere;

    /// <summary>Created on first use.</summary>
    public static new Q4Messenger Instance =>
        SingletonMono<Q4Messenger>.Instance ?? new SceneObject(nameof(Q4Messenger)).Add<Q4Messenger>();

    /// <summary>Whether the player can send messages.</summary>
    public bool IsOnline { get; private set; }

    public int LoginKey => svr_info?.loginKey ?? 0;

    /// <summary>The server's number of the channel. Until the player has joined one, it is the first.</summary>
    public int ChattingGroupNum { get => field != 0 ? field : Chat.GetInitChannelNumber(); private set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        client = Object.Add<Q4ChatClient>();
        client.OnRecved = OnRecved;
    }

    /// <summary>Takes over the address of the chat server, which may have changed.</summary>
    public void SetServerInfo(ServerInfo info)
    {
        if (loggedInPlayer != Login.playerID) Disconnect(); // a late answer may have logged in the previous player again
        svr_info = info;
        if (session is not { Done: false }) session = StartRoutine(KeepConnected());
    }

    /// <summary>Connects again when the player wants to talk, even after a login from another device.</summary>
    public void Reconnect()
    {
        // the address is still unknown
        if (svr_info is null && Login.teamName != "" && Network.IsConnectToGameServer()) Web.GAME_REQ_CHAT_SERVER_INFO();
        else if (svr_info is not null && session is not { Done: false }) session = StartRoutine(KeepConnected());
    }

    /// <summary>Whether the player can send messages now. If not, starts to reconnect.</summary>
    public bool TryEnsureOnline()
    {
        if (!IsOnline) Reconnect();
        return IsOnline;
    }

    /// <summary>
    /// Repeats failed requests for whispers, the clan's chat or the server's address after a while. Otherwise they might not be repeated
    /// for a long time.
    /// </summary>
    public void RetryRequests()
    {
        if (retryRoutine is not { Done: false }) retryRoutine = StartRoutine(RetryRequestsLater());
    }

    IEnumerator RetryRequestsLater()
    {
        yield return Wait.RealSeconds(PING_TERM);
        yield return Wait.Until(() => svr_info is not null || Network.IsConnectToGameServer()); // a round continues without a connection
        if (IsOnline) // otherwise the next login requests it
        {
            RequestWhispers();
            Chat.CheckClanLogDownload();
        }
        else if (svr_info is null) Reconnect();
    }

    static void RequestWhispers()
    {
        Web.GAME_REQ_CHAT_SHOW_WHISPER_LASTCOUNT();
        Chat.UIChat?.UpdateFriendChat();
    }

    public void Disconnect()
    {
        session?.Stop();
        (IsOnline, svr_info, ChattingGroupNum) = (false, null, 0);
        client.Disconnect();
    }

    /// <summary>Ends the player's invitations, so that nobody waits for a closed game.</summary>
    protected override void OnQuit() => Chat.EndInvitation();

    IEnumerator KeepConnected()
    {
        isLoggedInElsewhere = false;
        while (true)
        {
            yield return RunConnection();
            IsOnline = false;
            client.Disconnect();
            Chat.ResetClanRequest(); // requested again when the player opens the clan's chat
            if (isLoggedInElsewhere) yield break;
            Chat.ShowConnectionTryMessage();
            // keeps trying, because whispers and invitations from hosts are waiting
            yield return Wait.RealSeconds(PING_TERM);
            Web.GAME_REQ_CHAT_SERVER_INFO(); // a new server may have taken over
            yield return Wait.RealSeconds(1f);
        }
    }

    /// <summary>Lasts as long as the server answers.</summary>
    IEnumerator RunConnection()
    {
        client.Connect(svr_info!.serverIP, svr_info.serverPort, WriteLogin());
        long lastPingTime = Environment.TickCount64;
        while (client.IsConnecting && GetSecondsSince(lastPingTime) < PING_TERM) yield return null;
        while (client.IsConnected)
        {
            if (GetSecondsSince(lastPingTime) > PING_TERM)
            {
                if (client.LastReceivedTime < lastPingTime) yield break; // the last ping wasn't answered
                lastPingTime = Environment.TickCount64;
                SendPing();
            }
            yield return null;
        }
    }

    /// <summary>Uses the system's clock, which doesn't depend on the game's speed.</summary>
    static float GetSecondsSince(long time) => (Environment.TickCount64 - time) / 1000f;
}
