using System.Numerics;

namespace Plumefrolic;

/// <summary>A wind that belongs to one shot.</summary>
/// <param name="Speed">Metres per second.</param>
public readonly record struct ShotWind(Vector3 Direction, float Speed);
