namespace Q4;

/// <summary>How far a square or a line of a bingo card is.</summary>
public enum eSTARTQUEST_STATE
{
    NORMAL = 0,
    MISSION_PROGRESS = 1,

    /// <summary>Its prize waits.</summary>
    MISSION_CLEAR = 2,
    MISSION_COMPLETE = 3,
    NULL = 4,
}
