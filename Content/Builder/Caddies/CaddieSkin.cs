using System.Numerics;
using Engine;

namespace Plumefrolic.Content;

/// <summary>Solids of one colour that grow together into one closed skin.</summary>
/// <param name="Fillet">How softly they join, in metres.</param>
sealed record CaddieSkin(Rgba Color, float Fillet, List<CaddieSolid> Solids)
{
    /// <summary>The same in another place and size.</summary>
    public CaddieSkin Fitted(Vector3 place, float size) => this with { Solids = [.. Solids.Select(solid => solid.Fitted(place, size))] };
}
