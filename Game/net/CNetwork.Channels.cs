using static NetMessage.eCLIENT_INTERFACE_NOT;

namespace Plumefrolic;

/// <content>The way to where players meet, and back. The game has one connection, and changes it for that.</content>
public sealed partial class CNetwork
{
    public eCHANNEL_TYPE ChannelType { get; private set; }

    /// <summary>What the lobby has asked before it was known to the next server.</summary>
    readonly List<AsyncSocketClass> postponed = [];

    /// <summary>
    /// The game has no connection because it wants none: nobody has lost it. The screen is dark until it has the next one.
    /// </summary>
    public bool IsBetweenServers { get; private set; }

    /// <summary>No scene has heard yet what has become of the attempt to connect. One that loads hears it later than the server.</summary>
    bool isConnecting;

    /// <summary>The next server hears what the last one can't answer any more.</summary>
    void EndChange()
    {
        AsyncSocketClass[] waiting = [.. postponed];
        StopChange();
        foreach (AsyncSocketClass request in waiting) Send(request);
    }

    void StopChange()
    {
        IsBetweenServers = isConnecting = false;
        postponed.Clear();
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
            ForgetWay();
            return;
        }
        if (IsTooLate(msg.chType)) return;
        ChannelType = msg.chType;
        (string host, int port) = (msg.domainName.Text(), msg.port);
        ChangeServer(() => ConnectServerDNS(host, port, SESSION_TYPE.MULTI),
            Matches.mMatchState == eMATCH_STATE.MATCH_STATE_MATCHING ? "MATCH_FOUND" : "CHANGE_OF_SERVER");
    }

    /// <summary>Nobody leads the player there. What he wanted there would else be done on his next way to others.</summary>
    void ForgetWay()
    {
        if (Friendly.FriendlyMatchState == eFRIENDLY_MATCH_STATE.REQUEST) DropFriend();
        Friendly.ForgetWay();
        War.ForgetWay();
    }

    /// <summary>The server has found an opponent for somebody who has just stopped looking.</summary>
    static bool IsTooLate(eCHANNEL_TYPE type) => type == eCHANNEL_TYPE.MULTIPLAY_MATCH_CHANNEL_TYPE && Scene is SceneDemo
        && Matches.mMatchState != eMATCH_STATE.MATCH_STATE_MATCHING;

    /// <summary>Goes where somebody plays, to watch. The server tells a host who has just asked the player to a round.</summary>
    public void MoveToRound(FRIEND_ROOM_INFO place)
    {
        Friendly.ForgetWay();
        ChangeServer(() => ConnectServerDNS(place.domainName, place.port, SESSION_TYPE.MULTI));
    }

    /// <summary>Nothing happens on the server of the lobby's games if the player is there already.</summary>
    public void ReturnToGameServer()
    {
        if (!IsConnect(SESSION_TYPE.MULTI)) return;
        ChangeServer(() => ConnectServer(SESSION_TYPE.GAME));
        // it came while the player left, and would lead him into a round that he no longer plays
        Forget(static packet => IsAboutRoom(packet.MSGID));
    }

    /// <summary>Leaves a server, which needs a moment to let the player go, and waits until the next one has taken him.</summary>
    /// <param name="reason">Why the player waits.</param>
    void ChangeServer(Action connect, [TextKey] string reason = "CHANGE_OF_SERVER")
    {
        DisconnetServer();
        IsBetweenServers = true;
        float delay = CGlobalData.Instance.GetChangeServerDelay();
        using TriggerSequenceHandle? sequence = mSeqProcess.BeginTriggerSequence();
        mSeqProcess.FireTrigger(connect, delay);
        sequence?.PushWaitTrigger(INTERFACE_NOT_CONNECT_SUCCESS);
        UIWaitBox.Instance?.Explain(reason, delay);
    }

    public SentRequest GAME_REQ_MULTIPLAY_CHANNEL_ENTER()
    {
        var request = new sGAME_REQ_MULTIPLAY_CHANNEL_ENTER { vexaKey = Login.playerID, securityKey = Login.securityKey };
        request.teamName.Put(Login.teamName);
        return Send(request);
    }

    /// <summary>
    /// The scene goes on. A round of others that the player comes into tells its rules and what the clan does only if there are any: what
    /// this device still knows of another round, or of a task, doesn't count there.
    /// </summary>
    void OnGameAnsMultiplayChannelEnter(sGAME_ANS_MULTIPLAY_CHANNEL_ENTER msg)
    {
        isIntroduced = msg.err == 0;
        SpecialRules.ResetSpecialRule();
        InGameDataManager.Instance.ClubAbilities = [];
    }
}
