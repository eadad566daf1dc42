namespace Q4;

/// <summary>The groups of modes that the lobby offers together.</summary>
public enum eLOBBY_GAMEMODE
{
    TRAINING = 0,
    COMPETITION = 1,
    MATCH = 2,
    MAX = 3,
}
