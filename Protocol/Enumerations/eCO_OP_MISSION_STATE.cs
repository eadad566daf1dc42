namespace NetMessage;

/// <summary>The parts of a round of clan missions.</summary>
public enum eCO_OP_MISSION_STATE
{
    NONE,

    /// <summary>Everybody works.</summary>
    PROGRESS,

    /// <summary>The pay can be collected.</summary>
    REST,

    CALCULATION,
}
