namespace Engine;

/// <summary>What a piece of the ground shows. The names are defined in upper case in the ground shader.</summary>
[Flags]
enum GroundLook
{
    None = 0,

    /// <summary>It lies outside the maps.</summary>
    Wild = 1,

    /// <summary>The maps end on it.</summary>
    Edge = 2,

    /// <summary>So far away that neither blades nor shadows are seen.</summary>
    Far = 4,

    /// <summary>Objects stand on it.</summary>
    Spots = 8,

    /// <summary>Fairways and the semi-rough beside them.</summary>
    Lawn = 16,

    /// <summary>Greens and tees.</summary>
    Green = 32,

    Sand = 64,

    Shore = 128,
}
