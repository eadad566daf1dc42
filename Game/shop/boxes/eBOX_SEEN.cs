namespace Plumefrolic;

/// <summary>How much of the opening the player has seen before the cards come.</summary>
public enum eBOX_SEEN
{
    NOTHING,

    /// <summary>The box is open: its cards fly out.</summary>
    OPENING,

    /// <summary>Everything lies there at once.</summary>
    ALL,
}
