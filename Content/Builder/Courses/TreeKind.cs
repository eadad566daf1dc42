namespace Plumefrolic.Content;

/// <summary>A kind of tree, measured in metres at size 1. The scene, the colliders and the maps all use these figures.</summary>
/// <param name="CrownRadius">Radius of its leaves.</param>
/// <param name="FoliageCenter">Height of the middle of its leaves.</param>
/// <param name="FoliageHalfHeight">Half the height of its leaves.</param>
sealed record TreeKind(double Height, double CrownRadius, float FoliageCenter, float FoliageHalfHeight)
{
    public static readonly IReadOnlyDictionary<string, TreeKind> All = new Dictionary<string, TreeKind>
    {
        ["round"] = new(9, 3.6, 5.9f, 3f),
        ["poplar"] = new(12, 1.9, 6f, 5.8f) { BareFraction = 0.1f, DistantShape = "grove-pine" },
        ["pine"] = new(11.5, 2.7, 5.8f, 5.5f) { IsPointed = true, BareFraction = 0.14f, DistantShape = "grove-pine" },
        ["umbrella"] = new(9.5, 4.2, 7.4f, 1.7f) { BareFraction = 0.6f },
        ["blossom"] = new(6.2, 2.9, 4.1f, 2f),
        ["bush"] = new(1.3, 1.3, 0.6f, 0.7f) { IsBush = true, HasBushes = false },
        ["linden"] = new(8.4, 3.4, 5.5f, 2.8f),
        ["fir"] = new(11.5, 2.7, 5.8f, 5.5f) { IsPointed = true, BareFraction = 0.14f, HasBushes = false, DistantShape = "grove-fir" },
        ["larch"] = new(13, 2.3, 6.6f, 6.2f) { IsPointed = true, BareFraction = 0.14f, HasBushes = false, DistantShape = "grove-fir" },
        ["willow"] = new(8.5, 4, 4.8f, 3.6f),
        ["topiary"] = new(5.2, 1.2, 2.9f, 2.3f),
        ["moonbell"] = new(5.6, 1.7, 4.5f, 1.1f),
        ["bamboo"] = new(10.5, 2.3, 5.6f, 4.6f) { BareFraction = 0.2f },
        ["gorse"] = new(1.7, 1.7, 0.8f, 0.9f) { IsBush = true },
        ["maple"] = new(12.5, 5.8, 9.6f, 2.8f) { BareFraction = 0.5f, FormsCanopy = true },
        ["berry"] = new(4.8, 2.3, 3.2f, 1.6f) { HasBushes = false },
    };

    /// <summary>The fraction of its height that is below its leaves.</summary>
    public float BareFraction { get; init; } = 0.3f;

    public bool IsBush { get; init; }

    /// <summary>Whether the foliage is a cone instead of a ball.</summary>
    public bool IsPointed { get; init; }

    /// <summary>
    /// Whether its foliage may form a roof over a lane: balls and the camera pass below it, and balls also fall through it.
    /// </summary>
    public bool FormsCanopy { get; init; }

    /// <summary>Whether bushes grow at its foot.</summary>
    public bool HasBushes { get; init; } = true;

    /// <summary>The shape that a whole wood of them has in the distance.</summary>
    public string DistantShape { get; init; } = "grove-round";
}
