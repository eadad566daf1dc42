namespace Q4.effect;

/// <summary>Which object shows an effect.</summary>
public enum TYPE_PLAY
{
    /// <summary>Always the same one: a new call restarts it.</summary>
    RECYCLE = 0,

    /// <summary>A separate one for each call, so that several can be visible at once.</summary>
    ONESHOT = 1,

    /// <summary>Like the first, but it stays where its template puts it.</summary>
    BALLFIXED = 2,
    MAX = 3,
}
