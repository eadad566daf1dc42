namespace Q4.effect;

/// <summary>What becomes of an effect's object.</summary>
public enum TYPE_PLAY
{
    /// <summary>It is used again and again.</summary>
    RECYCLE = 0,

    /// <summary>Each time there is a new one, which goes for good.</summary>
    ONESHOT = 1,

    /// <summary>It stays where its template has it.</summary>
    BALLFIXED = 2,
    MAX = 3,
}
