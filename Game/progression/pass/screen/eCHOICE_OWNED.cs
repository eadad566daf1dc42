namespace Plumefrolic;

/// <summary>How much of a choice the player already has.</summary>
public enum eCHOICE_OWNED
{
    NOTHING,

    /// <summary>Some of the clothes that a box can contain.</summary>
    PART,
    WHOLE_BOX,
    ITSELF,
}
