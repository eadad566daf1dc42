namespace Q4;

/// <summary>Where a place leads at the end of a tour.</summary>
public enum eTIER_STATE
{
    NONE,
    UP,

    /// <summary>High enough, but the ranked matches are not.</summary>
    UP_FAIL,
    DOWN,
}
