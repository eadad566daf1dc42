using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>Solids of one colour that merge into one closed skin.</summary>
/// <param name="Fillet">How softly they join, in metres.</param>
sealed record ShapeSkin(Rgba Color, float Fillet, List<ShapeSolid> Solids)
{
    /// <summary>The same skin at another position and in another size.</summary>
    public ShapeSkin PlacedAt(Vector3 point, float size) => this with { Solids = [.. Solids.Select(solid => solid.PlacedAt(point, size))] };

    /// <summary>Metres from a point to the skin; below 0 inside.</summary>
    public float Distance(Vector3 point)
    {
        float distance = Solids[0].Distance(point);
        for (int i = 1; i < Solids.Count; i++) distance = Content.Distance.Join(distance, Solids[i].Distance(point), Fillet);
        return distance;
    }
}
