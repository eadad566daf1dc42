using static NetMessage.eCLIENT_INTERFACE_NOT;

namespace Plumefrolic;

/// <content>Changes between the game server and the multiplayer server. The game has only one connection at a time.</content>
public sealed partial class CNetwork
{
    public eCHANNEL_TYPE ChannelType { get; private set; }

    /// <summary>Requests from the lobby that wait until the next server knows the player.</summary>
    readonly List<AsyncSocketClass> postponedRequests = [];

    /// <summary>
    /// Whether the game has no connection because it is changing servers, not because one was lost. The screen is dark meanwhile.
    /// </summary>
    public bool IsBetweenServers { get; private set; }

    /// <summary>
    /// Whether the result of a connection attempt hasn't reached the scene yet. A scene that is still loading gets it later than the
    /// server.
    /// </summary>
    bool isConnecting;

    /// <summary>Sends the postponed requests to the new server.</summary>
    void FinishServerChange()
    {
        AsyncSocketClass[] requests = [.. postponedRequests];
        ResetServerChange();
        foreach (AsyncSocketClass request in requests) Send(request);
    }

    void ResetServerChange()
    {
        IsBetweenServers = isConnecting = false;
        postponedRequests.Clear();
    }

    public SentRequest GAME_REQ_MULTIPLAY_CHANNEL_MOVE(eCHANNEL_TYPE type)
    {
        RejectInvitation();
        return Send(new sGAME_REQ_MULTIPLAY_CHANNEL_MOVE { chType = type });
    }

    void OnGameAnsMultiplayChannelMove(sGAME_ANS_MULTIPLAY_CHANNEL_MOVE msg)
    {
        if (!Accept(msg))
        {
            CancelJoining();
            return;
        }
        if (IsSearchCancelled(msg.chType)) return;
        ChannelType = msg.chType;
        (string host, int port) = (msg.domainName.Text(), msg.port);
        ChangeServer(() => ConnectServerDNS(host, port, SESSION_TYPE.MULTI),
            Matches.mMatchState == eMATCH_STATE.MATCH_STATE_MATCHING ? "MATCH_FOUND" : "CHANGE_OF_SERVER");
    }

    /// <summary>The change of servers has failed. Whatever the player wanted to do there must not happen on a later change.</summary>
    void CancelJoining()
    {
        if (FriendlyMatches.FriendlyMatchState == eFRIENDLY_MATCH_STATE.REQUEST) CancelFriendInvitation();
        FriendlyMatches.CancelJoining();
        War.CancelJoining();
    }

    /// <summary>Whether the server has found an opponent although the player has just cancelled the search.</summary>
    static bool IsSearchCancelled(eCHANNEL_TYPE type) => type == eCHANNEL_TYPE.MULTIPLAY_MATCH_CHANNEL_TYPE && Scene is SceneDemo
        && Matches.mMatchState != eMATCH_STATE.MATCH_STATE_MATCHING;

    /// <summary>Joins the server of a round in order to watch it. A host whose invitation was open is informed by the server.</summary>
    public void MoveToRound(FRIEND_ROOM_INFO room)
    {
        FriendlyMatches.CancelJoining();
        ChangeServer(() => ConnectServerDNS(room.domainName, room.port, SESSION_TYPE.MULTI));
    }

    /// <summary>Does nothing if the player is already on the game server.</summary>
    public void ReturnToGameServer()
    {
        if (!IsConnect(SESSION_TYPE.MULTI)) return;
        ChangeServer(() => ConnectServer(SESSION_TYPE.GAME));
        // these messages arrived while the player left, and would start a round that the player isn't in
        RemovePackets(static packet => IsAboutRoom(packet.MSGID));
    }

    /// <summary>Disconnects, gives the server a moment to notice, and then waits until the next one has accepted the player.</summary>
    /// <param name="reason">Why the player waits.</param>
    void ChangeServer(Action connect, [TextKey] string reason = "CHANGE_OF_SERVER")
    {
        DisconnetServer();
        IsBetweenServers = true;
        float delay = CGlobalData.Instance.GetChangeServerDelay();
        using TriggerSequenceHandle? sequence = mSeqProcess.BeginTriggerSequence();
        mSeqProcess.FireTrigger(connect, delay);
        sequence?.PushWaitTrigger(INTERFACE_NOT_CONNECT_SUCCESS);
        UIWaitBox.Instance?.ShowReason(reason, delay);
    }

    public SentRequest GAME_REQ_MULTIPLAY_CHANNEL_ENTER()
    {
        var request = new sGAME_REQ_MULTIPLAY_CHANNEL_ENTER { vexaKey = Login.playerID, securityKey = Login.securityKey };
        request.teamName.Put(Login.teamName);
        return Send(request);
    }

    /// <summary>
    /// The server sends special rules and clan bonuses for a round only if there are any. So those of an earlier round or task are cleared
    /// here.
    /// </summary>
    void OnGameAnsMultiplayChannelEnter(sGAME_ANS_MULTIPLAY_CHANNEL_ENTER msg)
    {
        isAuthenticated = msg.err == 0;
        SpecialRules.ResetSpecialRule();
        InGameDataManager.Instance.ClubAbilities = [];
    }
}
