/*
 * Declares the records for two kinds of login rewards: the daily login, and the continued login
 * that is tracked per character. Both have an INFO pair to read the state and a COMPLETE pair that
 * returns the updated state. The continued login can also be spliced, or changed to another
 * character.
 */
namespace NetMessage;

public sealed class sGAME_REQ_DAILY_LOGIN_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_DAILY_LOGIN_INFO : Answer
{
    public byte dailyLoginCount;
    public byte dailyLoginEventCount;
    public DBTIMESTAMP lastDailyLoginTime = new();
}

public sealed class sGAME_REQ_DAILY_LOGIN_COMPLETE : AsyncSocketClass
{
    public byte dailyLoginType;
    public byte dailyLoginCount;
    public byte dailyLoginEventCount;
}

/// <summary>
/// Has the same fields as the answer to the INFO request, so the new state can replace the old one
/// completely.
/// </summary>
public sealed class sGAME_ANS_DAILY_LOGIN_COMPLETE : Answer
{
    public byte dailyLoginCount;
    public byte dailyLoginEventCount;
    public DBTIMESTAMP lastDailyLoginTime = new();
}

public sealed class sGAME_REQ_CONTINUE_LOGIN_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_CONTINUE_LOGIN_INFO : Answer
{
    public CONTINUE_LOGIN_USER_INFO userInfo = new();
    /// <summary>
    /// The length follows GolferRoster.Count, so a change to the roster also changes the size of
    /// this record.
    /// </summary>
    public CONTINUE_LOGIN_CHAR_INFO[] charInfos = NewRecords.Array<CONTINUE_LOGIN_CHAR_INFO>(GolferRoster.Count);
    public DBTIMESTAMP lastLoginTime = new();
    public bool isCutOffLogin;
}

public sealed class sGAME_REQ_CONTINUE_LOGIN_SPLICE : AsyncSocketClass;

public sealed class sGAME_ANS_CONTINUE_LOGIN_SPLICE : Answer
{
    public DBTIMESTAMP lastLoginTime = new();
    public int payCashCount;
}

public sealed class sGAME_REQ_CONTINUE_LOGIN_CHANGE : AsyncSocketClass
{
    public eCHAR_TYPE charType;
}

/// <summary>
/// Returns a single character's entry, unlike the INFO answer with its array for the whole roster.
/// </summary>
public sealed class sGAME_ANS_CONTINUE_LOGIN_CHANGE : Answer
{
    public CONTINUE_LOGIN_USER_INFO userInfo = new();
    public CONTINUE_LOGIN_CHAR_INFO charInfo = new();
}

public sealed class sGAME_REQ_CONTINUE_LOGIN_COMPLETE : AsyncSocketClass
{
    public eCHAR_TYPE charType;
    public byte loginCount;
}

public sealed class sGAME_ANS_CONTINUE_LOGIN_COMPLETE : Answer
{
    public CONTINUE_LOGIN_USER_INFO userInfo = new();
    public CONTINUE_LOGIN_CHAR_INFO charInfo = new();
    public DBTIMESTAMP lastLoginTime = new();
}
