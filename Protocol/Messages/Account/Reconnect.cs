/*
 * Reads the server's time, and resumes a session by team name, vexaKey and securityKey; the answer
 * to that adds nothing to Answer.
 */
namespace NetMessage;

public sealed class sGAME_REQ_SERVER_TIME : AsyncSocketClass;

public sealed class sGAME_ANS_SERVER_TIME : Answer
{
    public DBTIMESTAMP serverTime = new();
}

public sealed class sGAME_REQ_RECONNECT : AsyncSocketClass
{
    public char[] teamName = new char[30];
    public long vexaKey;
    public uint securityKey;
}

public sealed class sGAME_ANS_RECONNECT : Answer;
