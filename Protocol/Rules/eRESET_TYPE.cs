namespace NetMessage;

/// <summary>The condition for buying an offer again.</summary>
public enum eRESET_TYPE
{
    NONE,
    DAY,
    HOUR,
    COUNT,
    MIDNIGHT,
}
