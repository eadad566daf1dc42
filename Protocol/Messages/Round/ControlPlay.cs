/*
 * Carries in-round control data and emoticons: a player's request gets a bare answer, and a
 * matching notice repeats the payload with the sender's id added.
 */
namespace NetMessage;

public sealed class sGAME_REQ_GAME_CONTROL_PLAY : AsyncSocketClass
{
    public byte[] gameControlPlayData = new byte[100];
}

public sealed class sGAME_ANS_GAME_CONTROL_PLAY : Answer;

public sealed class sGAME_NOT_GAME_CONTROL_PLAY : AsyncSocketClass
{
    public long controlPlayer;
    /// <summary>
    /// Same 100-byte length as the request's buffer, so a payload copies across whole; resize both
    /// together.
    /// </summary>
    public byte[] gameControlPlayData = new byte[100];
}

public sealed class sGAME_REQ_GAME_ROOM_EMOTICON : AsyncSocketClass
{
    public int emoticonId;
}

public sealed class sGAME_ANS_GAME_ROOM_EMOTICON : Answer;

public sealed class sGAME_NOT_GAME_ROOM_EMOTICON : AsyncSocketClass
{
    public long emoticonSendPlayer;
    public int emoticonId;
}
