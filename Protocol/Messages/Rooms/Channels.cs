/*
 * Carries the move to a multiplayer channel: the move answer gives a host and port, and the enter
 * request then identifies the player there. Entering returns MULTIPLAYING_INFO, and a separate
 * request continues a game by room index.
 */
namespace NetMessage;

public sealed class sGAME_REQ_MULTIPLAY_CHANNEL_MOVE : AsyncSocketClass
{
    public eCHANNEL_TYPE chType;
}

public sealed class sGAME_ANS_MULTIPLAY_CHANNEL_MOVE : Answer
{
    public eCHANNEL_TYPE chType;
    /// <summary>
    /// Signed bytes, limited to 40, so text from an encoder has to be converted from byte.
    /// </summary>
    public sbyte[] domainName = new sbyte[40];
    public ushort port;
}

public sealed class sGAME_REQ_MULTIPLAY_CHANNEL_ENTER : AsyncSocketClass
{
    public char[] teamName = new char[30];
    public long vexaKey;
    public uint securityKey;
}

public sealed class sGAME_ANS_MULTIPLAY_CHANNEL_ENTER : Answer
{
    public MULTIPLAYING_INFO multiPlayingInfo = new();
    public eCHANNEL_TYPE chType;
}

public sealed class sGAME_REQ_CONTINUE_MULTI_GAME : AsyncSocketClass
{
    public int roomIdx;
}

public sealed class sGAME_ANS_CONTINUE_MULTI_GAME : Answer;
