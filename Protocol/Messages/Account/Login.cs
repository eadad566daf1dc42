/*
 * Declares the records that log a player in to the game server, from the identification of account
 * and device to the player's balances and progress. LOGIN_AUTH returns a securityKey, and
 * LOGIN_USER has a field for it in its request. CREATE_TEAM_NAME sets the team's name and leading
 * character, both of which LOGIN_USER reports too.
 */
namespace NetMessage;

public sealed class sGAME_REQ_LOGIN_AUTH : AsyncSocketClass
{
    public long vexaKey;
    public long dId;
    public long uId;
    public bool isEmulator;
    public sbyte[] channel = new sbyte[4];
    public sbyte[] market = new sbyte[4];
    public sbyte[] deviceName = new sbyte[33];
    public sbyte[] osVersion = new sbyte[40];
    public sbyte[] appVersion = new sbyte[40];
    public sbyte[] nationalCode = new sbyte[3];
}

public sealed class sGAME_ANS_LOGIN_AUTH : Answer
{
    public uint securityKey;
    public DBTIMESTAMP systemDate = new();
}

/// <summary>
/// Not shared with sAUTH_NOT_DUPLICATE in spite of the equal field, because MessageCatalog maps a
/// class to one id.
/// </summary>
public sealed class sGAME_NOT_DUPLICATE : AsyncSocketClass
{
    public uint ip;
}

/// <summary>
/// Has no fields of its own; its arrival is the whole message.
/// </summary>
public sealed class sGAME_NOT_KEEPALIVE : AsyncSocketClass;

public sealed class sGAME_REQ_KEEPALIVE : AsyncSocketClass;

public sealed class sGAME_REQ_LOGIN_USER : AsyncSocketClass
{
    public byte serviceType;
    public byte languageCode;
    public uint securityKey;
}

public sealed class sGAME_ANS_LOGIN_USER : Answer
{
    public int cashMoney;
    public int payCashMoney;
    public int gameMoney;
    public int cupInKey;
    public int clubCoin;
    public int mileage;
    public int teamRankingCoin;
    public int friendshipPoint;
    public byte languageCode;
    public int userLevel;
    public int userExp;
    public DBTIMESTAMP cupInKeyLastRecv = new();
    /// <summary>
    /// The same 30 characters as in the records that create the team name and reconnect, so a
    /// change has to cover them all.
    /// </summary>
    public char[] teamName = new char[30];
    public eSINGLEGAME_STATE isSingleGame;
    public byte isMail;
    public MULTIPLAYING_INFO multiPlayingInfo = new();
    public byte tutorialCompleteStep;
    public long clubUniqueID;
    public sbyte[] nationalCode = new sbyte[3];
    public eORB_JOURNEY_STATE orbJourneyState;
    public eCHAR_TYPE leaderCharIndex;
    public byte gearSlotTableId;
}

public sealed class sGAME_REQ_CREATE_TEAM_NAME : AsyncSocketClass
{
    public char[] teamName = new char[30];
    public eCHAR_TYPE leaderCharIndex;
}

public sealed class sGAME_ANS_CREATE_TEAM_NAME : Answer
{
    public char[] teamName = new char[30];
    public eCHAR_TYPE leaderCharIndex;
}
