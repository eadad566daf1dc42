/*
 * Carries invitations between friends, both to a friendly game and to an existing room. An invite,
 * a cancel or a reply is a request that gets an Answer, and a NOT type of the same name tells the
 * other player. The friend's key ties these steps together, as there is no invitation id.
 */
namespace NetMessage;

public sealed class sGAME_REQ_FRIENDLY_MODE_INVITE : AsyncSocketClass
{
    public long friendVexakey;
    public eMULTI_GAME_MODE gameMode;
}

public sealed class sGAME_ANS_FRIENDLY_MODE_INVITE : Answer
{
    public long friendVexakey;
}

public sealed class sGAME_NOT_FRIENDLY_MODE_INVITE : AsyncSocketClass
{
    public long friendVexakey;
    public eMULTI_GAME_MODE gameMode;
}

public sealed class sGAME_REQ_FRIENDLY_MODE_INVITE_CANCEL : AsyncSocketClass
{
    public long friendVexakey;
}

public sealed class sGAME_ANS_FRIENDLY_MODE_INVITE_CANCEL : Answer;

public sealed class sGAME_NOT_FRIENDLY_MODE_INVITE_CANCEL : AsyncSocketClass
{
    public long friendVexakey;
}

public sealed class sGAME_REQ_FRIENDLY_MODE_INVITE_ACCEPT : AsyncSocketClass
{
    public long friendVexakey;
    /// <summary>
    /// One message serves both replies: false declines, so receiving an accept message does not
    /// mean the invitation was accepted.
    /// </summary>
    public bool isAccept;
}

public sealed class sGAME_ANS_FRIENDLY_MODE_INVITE_ACCEPT : Answer
{
    public bool isAccept;
}

public sealed class sGAME_NOT_FRIENDLY_MODE_INVITE_ACCEPT : AsyncSocketClass
{
    public long friendVexakey;
    public bool isAccept;
}

public sealed class sGAME_REQ_FRIENDLY_MODE_ROOM_INVITE : AsyncSocketClass
{
    public long friendVexakey;
}

public sealed class sGAME_ANS_FRIENDLY_MODE_ROOM_INVITE : Answer;

public sealed class sGAME_NOT_FRIENDLY_MODE_ROOM_INVITE : AsyncSocketClass
{
    public long friendVexakey;
    /// <summary>
    /// Host, port and room index together say where the room is, so the invited player needs no
    /// lookup before joining.
    /// </summary>
    public sbyte[] multiPlayDomainName = new sbyte[40];
    public ushort multiPlayServPort;
    public ushort multiPlayRoomIdx;
}
