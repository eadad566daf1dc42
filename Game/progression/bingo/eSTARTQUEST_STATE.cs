namespace Q4;

/// <summary>The state of a square or a line of a bingo card.</summary>
public enum eSTARTQUEST_STATE
{
    NORMAL = 0,
    MISSION_PROGRESS = 1,

    /// <summary>The prize can be taken.</summary>
    MISSION_CLEAR = 2,
    MISSION_COMPLETE = 3,
    NULL = 4,
}
