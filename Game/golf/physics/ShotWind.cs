using System.Numerics;

namespace Plumefrolic;

/// <summary>The wind for a single shot.</summary>
/// <param name="Speed">Metres per second.</param>
public readonly record struct ShotWind(Vector3 Direction, float Speed);
