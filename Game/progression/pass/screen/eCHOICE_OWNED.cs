namespace Plumefrolic;

/// <summary>How much of a choice the player has already.</summary>
public enum eCHOICE_OWNED
{
    NOTHING,

    /// <summary>Some of the clothes that a box can hold.</summary>
    PART,
    WHOLE_BOX,
    ITSELF,
}
