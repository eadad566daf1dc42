namespace Interface;

/// <summary>What a request is for; it goes out on the connection that serves that group.</summary>
public enum SESSION_GROUP
{
    COMMUNITY,
    PLAY,
}
