namespace Plumefrolic;

/// <summary>What makes a box open.</summary>
public enum BOX3DTYPE
{
    FREE,

    /// <summary>Somebody has holed his first stroke, and nobody stays calm.</summary>
    HOLEINONE,

    /// <summary>One of the player's keys.</summary>
    KEY,
}
