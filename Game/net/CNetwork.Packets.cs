namespace Plumefrolic;

/// <content>Sends messages to the server, and handles incoming ones through a single queue.</content>
public sealed partial class CNetwork
{
    /// <summary>A step that waits for this id holds back all messages until the game itself releases them. No server sends it.</summary>
    public static readonly MessageId BLOCK_SEQUENCE_PACKETID = new(0);

    const short NoFailedRequest = -1;

    readonly List<CPacketWrapper> mlstRcvPacket = [];
    readonly WireWriter writer = new(new byte[SIZE_DEFINE.MAX_PACKET_SIZE]);

    /// <summary>Sends a request. If that fails, the scene is told that the connection is lost.</summary>
    public SentRequest Send(AsyncSocketClass request)
    {
        MessageId id = MessageCatalog.GetId(request);
        if (IsTooEarly(id)) return default;
        SendOncePacketInfo? info = m_dicPacketSendOnce.GetValueOrDefault(id);
        if (info is { mIsSent: true, mIsRecv: true })
        {
            MessageId answer = MessageCatalog.AnswerTo(id)!.Value;
            networkInfoHelper.RemovePacketBinding(answer);
            mSeqProcess.RunStepsAtOnce(answer);
            return default;
        }
        if (info is { mIsSent: true } && !mSeqProcess.IsAwaitedBySeveralSteps(MessageCatalog.AnswerTo(id)!.Value))
        {
            info.mIsSent = false; // ignores one repetition; a second one means that the answer was lost
            return default;
        }
        PacketTrace.OnSent(id, request);
        League.LogMessage(id);
        // the new server must first know the player
        bool canSend = !IsBetweenServers && !isConnecting || UnauthenticatedMessages.Contains(id);
        if (canSend && m_CClient.Send(request)) info?.mIsSent = true;
        else if (IsBetweenServers || isConnecting && IsConnectToGameServer()) postponedRequests.Add(request);
        else if (CheckNetwork()) PushBackSocketClosePacket(id.Value);
        return new SentRequest(id);
    }

    /// <summary>
    /// Queues a message for the scene that the connection is lost. Not needed while the player is being asked to reconnect.
    /// </summary>
    /// <param name="sendFailedType">The request that could not be sent, if that is how it was noticed.</param>
    public void PushBackSocketClosePacket(short sendFailedType = NoFailedRequest)
    {
        if (UIWindowManager.Instance?.FindPopup("UI_Reconnect") is not null) return;
        DisconnetServer();
        PushBackRcvPacket(new sINTERFACE_NOT_CLOSE_SOCKET { sessionType = lastSession, sendFailedType = sendFailedType }, lastSession);
    }

    /// <summary>
    /// Tells a new scene if the connection was lost while nobody needed it. Guests have no connection. In the lobby, a connection on which
    /// an answer was lost counts as lost, too, because a new login is needed.
    /// </summary>
    public void ReportLostConnection()
    {
        bool isConnected = IsConnectToGameServer() && !(hasLostAnswer && Scene is SceneDemo);
        if (Login.teamName != "" && !IsBetweenServers && !isConnected) PushBackSocketClosePacket();
    }

    /// <summary>Queues a message for the round, as its server would send it.</summary>
    public void PushNotice(AsyncSocketClass notice) => PushBackRcvPacket(notice, SESSION_TYPE.MULTI);

    /// <summary>Queues a message as if it had been received. Its handlers later get a copy of the record.</summary>
    public void PushBackRcvPacket(AsyncSocketClass record, SESSION_TYPE type) => PushBackRcvPacket(CreatePacket(record, type));

    /// <summary>Queues a message before all that have arrived and still wait.</summary>
    void PushFrontRcvPacket(AsyncSocketClass record) => mlstRcvPacket.Insert(0, CreatePacket(record, SESSION_TYPE.MULTI));

    CPacketWrapper CreatePacket(AsyncSocketClass record, SESSION_TYPE type)
    {
        writer.Begin();
        PacketSerializer.Write(record, writer);
        return new CPacketWrapper(MessageCatalog.GetId(record), type, writer.Written);
    }

    public void PushBackRcvPacket(CPacketWrapper packet)
    {
        mlstRcvPacket.Add(packet);
        PacketQueued?.Invoke(packet.MSGID);
    }

    /// <summary>The game has queued a message itself.</summary>
    public event Action<MessageId>? PacketQueued;

    /// <summary>Holds back all messages while a hole loads. Does nothing in a round without a connection.</summary>
    public void HoldUntilHoleStarts()
    {
        using TriggerSequenceHandle? sequence = mSeqProcess.BeginTriggerSequence();
        sequence?.PushWaitTrigger(BLOCK_SEQUENCE_PACKETID);
    }

    public void ReleaseHold() => mlstRcvPacket.Insert(0, new CPacketWrapper(BLOCK_SEQUENCE_PACKETID, SESSION_TYPE.NONE));

    /// <summary>A round on this device is over, or a hole was left. Its remaining messages must not reach the next one.</summary>
    public void RemoveRoundPackets()
    {
        if (!IsConnect(SESSION_TYPE.MULTI)) RemovePackets(IsFromLocalRound);
    }

    /// <summary>In a round without other players, all messages about the round come from this device.</summary>
    static bool IsFromLocalRound(CPacketWrapper packet) => packet.TYPE == SESSION_TYPE.MULTI && !IsSystemPacket(packet.MSGID);

    void RemovePackets(Predicate<CPacketWrapper> shouldRemove)
    {
        for (int i = mlstRcvPacket.Count - 1; i >= 0; i--)
        {
            if (!shouldRemove(mlstRcvPacket[i])) continue;
            mlstRcvPacket[i].ReturnBuffer();
            mlstRcvPacket.RemoveAt(i);
        }
    }

    /// <summary>Once a frame: runs the steps that are due and takes over what has arrived.</summary>
    public void PreUpdateNetwork()
    {
        mSeqProcess.ProcessTrigger();
        while (m_CClient.GetQData(out CPacketWrapper packet))
        {
            mlstRcvPacket.Add(packet);
            LastReceivedTime = Clock.RealTime;
        }
    }

    /// <summary>When the last message from a server arrived.</summary>
    public double LastReceivedTime { get; private set; }

    /// <summary>Handles all messages that aren't held back, in the order of their arrival. They wait while a scene loads.</summary>
    public void UpdateNetwork()
    {
        while (Scene?.IsEnableNetworkUpdate() != false && NextPacket() is >= 0 and var index) HandlePacket(index);
        if (Scene?.IsEnableNetworkUpdate() != false) Changes.Show();
    }

    void HandlePacket(int index)
    {
        CPacketWrapper packet = mlstRcvPacket[index];
        mlstRcvPacket.RemoveAt(index);
        ProcessPacket(packet);
        packet.ReturnBuffer();
    }

    int NextPacket()
    {
        for (int i = 0; i < mlstRcvPacket.Count; i++)
            if (IsDue(mlstRcvPacket[i].MSGID)) return FindFirstOfSameTopic(i);
        return -1;
    }

    bool IsDue(MessageId id) => IsSystemPacket(id) || IsAwaited(id);

    /// <summary>The first queued message on the same topic, unless another sequence awaits it.</summary>
    int FindFirstOfSameTopic(int index)
    {
        if (index == 0 || MessageTopics.Of(mlstRcvPacket[index].MSGID) is not { } topic) return index;
        for (int i = 0; i < index; i++)
            if (MessageTopics.Of(mlstRcvPacket[i].MSGID) == topic && mSeqProcess.GetTrigger(mlstRcvPacket[i].MSGID) is null) return i;
        return index;
    }

    /// <summary>Messages about the players in a room and the start of its round, but not about the round's rewards.</summary>
    static bool IsAboutRoom(MessageId id) =>
        (eSERVER_GAME_NOT)id.Value is (>= eSERVER_GAME_NOT.GAME_NOT_ROOM_JOIN and <= eSERVER_GAME_NOT.GAME_NOT_GAME_HOLE_LOADING)
            or eSERVER_GAME_NOT.GAME_NOT_WAIT_ROOM_BREAK
            or (>= eSERVER_GAME_NOT.GAME_NOT_ROOM_KICK and <= eSERVER_GAME_NOT.GAME_NOT_ROOM_DECK_CHANGE)
        || (eSERVER_GAME_ANS)id.Value is eSERVER_GAME_ANS.GAME_ANS_ROOM_SPECIAL_INFO or eSERVER_GAME_ANS.GAME_ANS_ROOM_COMMON_ABT_INFO;

    /// <summary>
    /// A login elsewhere is reported at once, whatever the game waits for. Otherwise this game would log in again and end the other one.
    /// </summary>
    bool IsAwaited(MessageId id) => id == eSERVER_GAME_NOT.GAME_NOT_DUPLICATE ||
        (networkInfoHelper.IsPending ? networkInfoHelper.IsWaitID(id) : !mSeqProcess.IsWait || mSeqProcess.IsWaitID(id));

    static bool IsSystemPacket(MessageId id) =>
        id == eSERVER_GAME_NOT.GAME_NOT_KEEPALIVE || (eCLIENT_INTERFACE_NOT)id.Value is > eCLIENT_INTERFACE_NOT.INTERFACE_NOT_NONE
            and <= eCLIENT_INTERFACE_NOT.INTERFACE_NOT_CLOSE_SOCKET;

    void ProcessPacket(CPacketWrapper packet)
    {
        // a message that only precedes an answer isn't the answer
        TriggerSequenceHandle? frontSequence = IsDue(packet.MSGID) ? mSeqProcess.PeekFrontHandle() : null;
        if (ReadRecord(packet) is { } record) CallHandlers(packet.MSGID, record, frontSequence);
        networkInfoHelper.RemovePacketBinding(packet.MSGID);
        mSeqProcess.PopFrontTrigger(packet.MSGID, frontSequence);
    }

    static AsyncSocketClass? ReadRecord(CPacketWrapper packet)
    {
        AsyncSocketClass? record = MessageCatalog.Create(packet.MSGID);
        if (record is null) return null;
        try
        {
            PacketSerializer.Read(record, packet.DATA);
            return record;
        }
        catch (WireException exception)
        {
            Log.Warn($"{packet.TYPE} session: {packet.MSGID} was refused: {exception.Message}");
            return null;
        }
    }

    /// <summary>
    /// The handler in this class comes first, so that all managers are up to date when the scene's is called. An error ends the front
    /// sequence.
    /// </summary>
    void CallHandlers(MessageId id, AsyncSocketClass record, TriggerSequenceHandle? frontSequence)
    {
        PacketTrace.OnReceived(id, record);
        ushort error = record.ErrorCode;
        League.LogMessage(id, error);
        // first, because a handler may send the request again
        if (m_dicPacketSendOnce.TryGetValue(id, out SendOncePacketInfo? info)) info.mIsSent = info.mIsRecv = error == 0;
        CallHandler(this, id, record);
        if (error == (ushort)eNETWORK_ERROR_MSG.NERR_DBPROC) WriteFaults.CanWriteTo(AppFolders.Data); // the game's own server writes there
        if (error != 0 && frontSequence is not null)
            mSeqProcess.RemoveTriggerSequence(frontSequence, id, error, Make_PacketErrorMessage(error));
        if (Scene is { } scene) CallHandler(scene, id, record);
    }

    static void CallHandler(object target, MessageId id, AsyncSocketClass record)
    {
        try
        {
            PacketHandlers.Of(target.GetType()).Call(target, id, record);
        }
        catch (Exception exception)
        {
            Guard.Report($"{id} in {target.GetType().Name}", exception);
        }
    }

    /// <summary>The text of a server's refusal.</summary>
    public static string Make_PacketErrorMessage(ushort usError)
    {
        string name = ((eNETWORK_ERROR_MSG)usError).ToString();
        return CTextData.HasTextKey(name) ? CTextData.GetText(name) : CTextData.GetText("SYS_ERROR") + name;
    }

    /// <param name="keepsRound">Whether a round on this device continues.</param>
    void ClearPackets(bool keepsRound = false)
    {
        ResetServerChange();
        RemovePackets(packet => !keepsRound || !IsFromLocalRound(packet));
        Packages.ForgetRequests();
        networkInfoHelper.Clear();
        mSeqProcess.Clear();
    }
}
