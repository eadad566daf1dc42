namespace NetMessage;

/// <summary>The phases of a round of clan missions.</summary>
public enum eCO_OP_MISSION_STATE
{
    NONE,

    /// <summary>The members work on the missions.</summary>
    PROGRESS,

    /// <summary>The rewards can be claimed.</summary>
    REST,

    CALCULATION,
}
