/*
 * Declares the records exchanged with the authentication server. MessageCatalog finds them by
 * class name: sAUTH_REQ_LOGIN_AUTH belongs to AUTH_REQ_LOGIN_AUTH (11002), and its answer is
 * sAUTH_ANS_LOGIN_AUTH (12002). Renaming a class therefore cuts it off from its id.
 */
namespace NetMessage;

public sealed class sAUTH_REQ_CONNECT_AUTH : AsyncSocketClass
{
    public uint version;
}

/// <summary>
/// Adds nothing to Answer, so the outcome is all that it reports.
/// </summary>
public sealed class sAUTH_ANS_CONNECT_AUTH : Answer;

public sealed class sAUTH_REQ_LOGIN_AUTH : AsyncSocketClass
{
    public int gameIndex;
    public long uid;
    public long did;
    public byte[] sessionkey = new byte[64];
    public char[] appId = new char[100];
}

public sealed class sAUTH_ANS_LOGIN_AUTH : Answer
{
    public char[] loginId = new char[30];
    public byte guestlogin;
    public byte[] authKey = new byte[32];
    public uint securityKey;
}

public sealed class sAUTH_REQ_CHANNEL : AsyncSocketClass;

public sealed class sAUTH_ANS_CHANNEL : Answer
{
    public byte chType;
    public byte idx;
    public byte[] IP = new byte[32];
    public ushort port;
}

/// <summary>
/// Belongs to no request: it derives directly from AsyncSocketClass and has its id, 13001, in the
/// enumeration of notifications.
/// </summary>
public sealed class sAUTH_NOT_DUPLICATE : AsyncSocketClass
{
    public uint ip;
}

public sealed class sAUTH_REQ_PREVIOUS_ACCOUNT_INFO : AsyncSocketClass
{
    public long candidateUid;
}

public sealed class sAUTH_ANS_PREVIOUS_ACCOUNT_INFO : Answer
{
    public long candidateUid;
    public char[] loginId = new char[30];
    public int star;
    public byte level;
}

public sealed class sAUTH_REQ_BIND_ACCOUNT_INFO : AsyncSocketClass
{
    public long hubUid;
    public long guestUid;
    public long deviceId;
    public int gameIndex;
    public byte choiceValue;
}

public sealed class sAUTH_ANS_BIND_ACCOUNT_INFO : Answer;
