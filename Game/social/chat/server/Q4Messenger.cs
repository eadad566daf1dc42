using System.Collections;

namespace Plumefrolic;

/// <summary>
/// The player's place in the chat. It logs in, notices when the server falls silent, and comes back by itself. A player who talks from
/// somewhere else now is left alone until he opens the chat here.
/// </summary>
public sealed partial class Q4Messenger : SingletonMono<Q4Messenger>
{
    /// <summary>Between two pings, and before the next try to come back.</summary>
    const float PING_TERM = 10f;

    Q4ChatClient client;
    ServerInfo? svr_info;
    Routine? session;
    Routine? asking;
    int m_pingNum;
    bool isElsewhere;

    /// <summary>Made by its first use.</summary>
    public static new Q4Messenger Instance =>
        SingletonMono<Q4Messenger>.Instance ?? new SceneObject(nameof(Q4Messenger)).Add<Q4Messenger>();

    /// <summary>The player can be heard.</summary>
    public bool IsOnline { get; private set; }

    public int LoginKey => svr_info?.loginKey ?? 0;

    /// <summary>The channel, as the server counts. Until the player has been in one it is the first.</summary>
    public int ChattingGroupNum { get => field != 0 ? field : Chat.GetInitChannelNumber(); private set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        client = Object.Add<Q4ChatClient>();
        client.OnRecved = OnRecved;
    }

    /// <summary>The chat is somewhere, maybe somewhere else than before.</summary>
    public void SetServerInfo(ServerInfo info)
    {
        if (speaker != Login.playerID) Disconnect(); // an answer that came after the last one had left may have let him in again
        svr_info = info;
        if (session is not { Done: false }) session = StartRoutine(Stay());
    }

    /// <summary>The player wants to talk. If he did so from somewhere else, he is back.</summary>
    public void Reconnect()
    {
        // nobody has answered so far
        if (svr_info is null && Login.teamName != "" && Network.IsConnectToGameServer()) Web.GAME_REQ_CHAT_SERVER_INFO();
        else if (svr_info is not null && session is not { Done: false }) session = StartRoutine(Stay());
    }

    /// <summary>
    /// The player has something to say. If he can't be heard, and nobody tries to come back into the chat, that begins now.
    /// </summary>
    public bool MayTalk()
    {
        if (!IsOnline) Reconnect();
        return IsOnline;
    }

    /// <summary>
    /// Nobody has answered what was whispered, what the clan has said, or where the chat is. The next whisper may be long in coming, and
    /// the player may not open the chat by himself, so the game asks again after a while.
    /// </summary>
    public void AskAgain()
    {
        if (asking is not { Done: false }) asking = StartRoutine(AskLater());
    }

    IEnumerator AskLater()
    {
        yield return Wait.RealSeconds(PING_TERM);
        yield return Wait.Until(() => svr_info is not null || Network.IsConnectToGameServer()); // a round goes on while its line is broken
        if (IsOnline) // else the next login asks
        {
            AskForWhispers();
            Chat.CheckClanLogDownload();
        }
        else if (svr_info is null) Reconnect();
    }

    static void AskForWhispers()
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

    /// <summary>Nobody needs to wait for a host whose game is closed.</summary>
    protected override void OnQuit() => Chat.EndInvitation();

    IEnumerator Stay()
    {
        isElsewhere = false;
        while (true)
        {
            yield return Talk();
            IsOnline = false;
            client.Disconnect();
            Chat.ForgetQuestion(); // a look at what the clan says meanwhile asks for it
            if (isElsewhere) yield break;
            Chat.ShowConnectionTryMessage();
            // however long it is away: whispers wait, and hosts who want to ask others to their rooms
            yield return Wait.RealSeconds(PING_TERM);
            Web.GAME_REQ_CHAT_SERVER_INFO(); // a new server may have taken over
            yield return Wait.RealSeconds(1f);
        }
    }

    /// <summary>Lasts as long as the server answers.</summary>
    IEnumerator Talk()
    {
        client.Connect(svr_info!.serverIP, svr_info.serverPort, WriteLogin());
        long pinged = Environment.TickCount64;
        while (client.IsConnecting && Since(pinged) < PING_TERM) yield return null;
        while (client.IsConnected)
        {
            if (Since(pinged) > PING_TERM)
            {
                if (client.Heard < pinged) yield break; // nobody has answered the last ping
                pinged = Environment.TickCount64;
                SendPing();
            }
            yield return null;
        }
    }

    /// <summary>By the machine's own clock: a server doesn't hurry when the game does.</summary>
    static float Since(long time) => (Environment.TickCount64 - time) / 1000f;
}
