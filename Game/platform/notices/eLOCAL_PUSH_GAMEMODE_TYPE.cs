namespace Plumefrolic;

/// <summary>The game mode that a notice is about.</summary>
public enum eLOCAL_PUSH_GAMEMODE_TYPE
{
    NULL,
    MATCH,
    SINGLE,
    EVENT,
}
