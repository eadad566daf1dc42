namespace NetMessage;

/// <summary>What an offer waits for before it can be bought again.</summary>
public enum eRESET_TYPE
{
    NONE,
    DAY,
    HOUR,
    COUNT,
    MIDNIGHT,
}
