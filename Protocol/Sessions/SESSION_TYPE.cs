namespace Interface;

/// <summary>The connection that a packet belongs to.</summary>
public enum SESSION_TYPE
{
    LOGIN,
    GAME,
    MULTI,
    NONE,
}
