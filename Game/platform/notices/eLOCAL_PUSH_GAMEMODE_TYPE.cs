namespace Plumefrolic;

/// <summary>The way to play that a notice calls to.</summary>
public enum eLOCAL_PUSH_GAMEMODE_TYPE
{
    NULL,
    MATCH,
    SINGLE,
    EVENT,
}
