namespace Plumefrolic;

/// <summary>What a line tells of, for those who listen to nothing else.</summary>
public enum eLOG_TITLE
{
    NONE,
    AI,
    TUTORIAL,
}
