namespace pv;

/// <summary>The kinds of shadows of golfers, caddies and balls.</summary>
public enum SHADOWTYPE
{
    NONE = 0,

    /// <summary>A soft spot on the ground.</summary>
    CIRCLE_PLAIN = 1,

    /// <summary>A real shadow from the sun.</summary>
    REALTIME = 2,
    COUNT = 3,
}
