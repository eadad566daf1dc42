namespace Q4.effect;

/// <summary>Which object shows an effect.</summary>
public enum TYPE_PLAY
{
    /// <summary>Always the same: a new call begins it anew.</summary>
    RECYCLE = 0,

    /// <summary>One for each call, so that several are seen at once.</summary>
    ONESHOT = 1,

    /// <summary>It stays where its template has it.</summary>
    BALLFIXED = 2,
    MAX = 3,
}
