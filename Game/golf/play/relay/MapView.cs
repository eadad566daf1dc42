using System.Numerics;

namespace Plumefrolic;

/// <summary>A player's view of the map, as sent to the others.</summary>
/// <param name="Distance">The distance from the camera to the viewed point.</param>
/// <param name="Forward">Metres by which the map was dragged ahead of the aim; <paramref name="Right"/> to its side.</param>
public readonly record struct MapView(Vector3 Aim, float Distance, float Forward, float Right);
