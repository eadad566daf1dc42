using System.Numerics;
using Engine;

namespace Plumefrolic.Content;

/// <summary>What the look of a hole is made from. Distances are signed, negative inside; places are x and z.</summary>
abstract class GroundPlan
{
    public abstract Daylight Light { get; }

    /// <summary>The box around everything that can be played.</summary>
    public abstract Area Playing { get; }

    public abstract float Height(Vector2 place);

    /// <summary>To the nearest green or tee box.</summary>
    public abstract float Green(Vector2 place);

    public abstract float Fairway(Vector2 place);

    public abstract float Bunker(Vector2 place);

    public abstract float Water(Vector2 place);

    public abstract float Path(Vector2 place);

    /// <summary>To the edge of what can be played.</summary>
    public abstract float Bounds(Vector2 place);

    /// <summary>To the nearest field of flowers, and its number in <see cref="FieldColors"/>.</summary>
    public abstract (float Distance, int Field) Field(Vector2 place);

    /// <summary>Metres along the middle of the fairway, and beside it: the mower's stripes follow these.</summary>
    public abstract Vector2 AlongFairway(Vector2 place);

    public abstract Color[] FieldColors { get; }

    public abstract IReadOnlyList<(string Kind, Vector2 Place, float Size)> Trees { get; }

    /// <summary>How much of the land beyond is wood, from 0 to 1, and of which trees.</summary>
    public abstract float WoodShare { get; }

    public abstract IReadOnlyDictionary<string, float> WoodKinds { get; }

    /// <summary>From -1 for deep green to 1 for a dry meadow.</summary>
    public abstract float Grass { get; }

    /// <summary>The angles between which the land ends in the sea, or null.</summary>
    public abstract (float From, float To)? Sea { get; }
}
