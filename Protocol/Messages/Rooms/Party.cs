/*
 * Carries the life of a party: invite, reply, join, ready, matching and leaving. partySerial comes
 * with the invitation notice and is passed back in the accept and join requests, so it must be
 * kept between those steps. A request gets an Answer, while NOT types tell members what changed.
 * Players are named by their vexa key, and member details travel as PARTY_JOIN_INFO.
 */
namespace NetMessage;

public sealed class sGAME_REQ_PARTY_INVITE : AsyncSocketClass
{
    public long targetVexaKey;
    public int inviteType;
}

public sealed class sGAME_ANS_PARTY_INVITE : Answer;

public sealed class sGAME_NOT_PARTY_INVITE : AsyncSocketClass
{
    /// <summary>
    /// The inviter, seen from the invited side; the invite request names the target instead.
    /// </summary>
    public long fromVexakey;
    public int partySerial;
    public int inviteType;
}

public sealed class sGAME_REQ_PARTY_INVITE_CANCEL : AsyncSocketClass
{
    public long targetVexakey;
}

public sealed class sGAME_ANS_PARTY_INVITE_CANCEL : Answer;

public sealed class sGAME_NOT_PARTY_INVITE_CANCEL : AsyncSocketClass
{
    public long fromVexakey;
}

public sealed class sGAME_REQ_PARTY_INVITE_ACCEPT : AsyncSocketClass
{
    public long fromVexakey;
    public int partySerial;
    /// <summary>
    /// False declines, so test this before treating the message as a joining player.
    /// </summary>
    public bool isAccept;
}

public sealed class sGAME_ANS_PARTY_INVITE_ACCEPT : Answer
{
    public long fromVexaKey;
    /// <summary>
    /// Check this flag before using channelInfo, which is never null by default and so cannot show
    /// by itself that a move is needed.
    /// </summary>
    public bool needChangeChannel;
    public PARTY_CHANNEL_INFO channelInfo = new();
}

public sealed class sGAME_NOT_PARTY_INVITE_ACCEPT : AsyncSocketClass
{
    public long targetVexaKey;
    public bool isAccept;
}

public sealed class sGAME_REQ_PARTY_JOIN : AsyncSocketClass
{
    public int partySerial;
}

public sealed class sGAME_ANS_PARTY_JOIN : Answer
{
    public int partySerial;
    /// <summary>
    /// Gives the newcomer the member list, while sGAME_NOT_PARTY_JOIN brings a single member to be
    /// added.
    /// </summary>
    public List<PARTY_JOIN_INFO> partyMembers = [];
}

public sealed class sGAME_NOT_PARTY_JOIN : AsyncSocketClass
{
    public PARTY_JOIN_INFO memeberInfo = new();
}

public sealed class sGAME_REQ_PARTY_READY : AsyncSocketClass
{
    public bool isReady;
}

public sealed class sGAME_ANS_PARTY_READY : Answer;

public sealed class sGAME_NOT_PARTY_MEMBER_STATUS : AsyncSocketClass
{
    public long memberVexaKey;
    public ePARTY_MEMBER_STATUS status;
}

public sealed class sGAME_REQ_PARTY_MEMBER_KICK : AsyncSocketClass
{
    public long memberVexaKey;
}

public sealed class sGAME_ANS_PARTY_MEMBER_KICK : Answer;

public sealed class sGAME_NOT_PARTY_MEMBER_KICK : AsyncSocketClass
{
    public long kickedMemberVexaKey;
}

public sealed class sGAME_REQ_PARTY_LEAVE : AsyncSocketClass;

public sealed class sGAME_ANS_PARTY_LEAVE : Answer;

public sealed class sGAME_NOT_PARTY_LEAVE : AsyncSocketClass
{
    public long leavedMemberVexaKey;
}

public sealed class sGAME_NOT_PARTY_LEADER_CHANGED : AsyncSocketClass
{
    public long newLeaderVexaKey;
}

public sealed class sGAME_NOT_PARTY_MATCHING_STARTED : AsyncSocketClass;

public sealed class sGAME_NOT_PARTY_TEAM_MATCHING_STARTED : AsyncSocketClass;

public sealed class sGAME_NOT_PARTY_TEAM_MATCHED : AsyncSocketClass
{
    /// <summary>
    /// A serial for the team, under a different name from partySerial; keep the two apart, as a
    /// later leave team notice carries partySerial.
    /// </summary>
    public int teamPartySerial;
    public List<PARTY_JOIN_INFO> members = [];
}

public sealed class sGAME_NOT_PARTY_LEAVE_TEAM : AsyncSocketClass
{
    public int partySerial;
}

public sealed class sGAME_NOT_PARTY_RECONNECT : AsyncSocketClass
{
    public int partySerial;
    /// <summary>
    /// Rebuilds the list after a reconnect, so replace the old members rather than adding to them,
    /// or entries are doubled.
    /// </summary>
    public List<PARTY_JOIN_INFO> members = [];
}

public sealed class sGAME_REQ_PARTY_EMOTICON : AsyncSocketClass
{
    public byte emoticonId;
}

public sealed class sGAME_ANS_PARTY_EMOTICON : Answer;

public sealed class sGAME_NOT_PARTY_EMOTICON : AsyncSocketClass
{
    /// <summary>
    /// Names the sender, which the request does not include.
    /// </summary>
    public long emoticonSendPlayer;
    public byte emoticonId;
}

public sealed class sGAME_NOT_PARTY_DECK_CHANGE : AsyncSocketClass
{
    public long userVexaKey;
    public PARTY_JOIN_INFO joinInfo = new();
}
