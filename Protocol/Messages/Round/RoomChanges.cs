/*
 * Announces friends starting or finishing multiplayer, swaps in an AI with the shot in progress,
 * and reports a broken waiting room.
 */
namespace NetMessage;

public sealed class sGAME_NOT_FRIEND_START_MULTI_PLAY : AsyncSocketClass
{
    public long friendVexakey;
    public sbyte[] multiPlayDomainName = new sbyte[40];
    public ushort multiPlayServPort;
    public ushort roomIdx;
}

public sealed class sGAME_NOT_FRIEND_FINISH_MULTI_PLAY : AsyncSocketClass
{
    public long friendVexakey;
}

public sealed class sGAME_REQ_AI_CHANGE : AsyncSocketClass;

public sealed class sGAME_ANS_AI_CHANGE : Answer
{
    /// <summary>
    /// Read shotInfo1 when this is true; the object exists either way, so a null test tells
    /// nothing.
    /// </summary>
    public bool isShotInfo1;
    public SHOT_INFO1 shotInfo1 = new();
    public uint currHolePlaytime;
}

public sealed class sGAME_NOT_WAIT_ROOM_BREAK : AsyncSocketClass
{
    public ushort err;

    /// <summary>
    /// Lets code holding the base type read err.
    /// </summary>
    public override ushort ErrorCode => err;
}
