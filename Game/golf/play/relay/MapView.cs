using System.Numerics;

namespace Plumefrolic;

/// <summary>Where a player looks on the map, as the others hear of it.</summary>
/// <param name="Distance">From the eye to where it looks.</param>
/// <param name="Forward">Metres by which the map was dragged on from the aim; <paramref name="Right"/> to its side.</param>
public readonly record struct MapView(Vector3 Aim, float Distance, float Forward, float Right);
