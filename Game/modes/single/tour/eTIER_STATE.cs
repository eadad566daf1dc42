namespace Q4;

/// <summary>How a place changes the player's tier at the end of a tour.</summary>
public enum eTIER_STATE
{
    NONE,
    UP,

    /// <summary>The place is good enough, but the progress in ranked matches isn't.</summary>
    UP_FAIL,
    DOWN,
}
