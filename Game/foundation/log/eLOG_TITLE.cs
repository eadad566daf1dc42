namespace Plumefrolic;

/// <summary>The topic of a log line, for listeners that only want this topic.</summary>
public enum eLOG_TITLE
{
    NONE,
    AI,
    TUTORIAL,
}
