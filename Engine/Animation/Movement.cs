namespace Engine;

/// <summary>A movement of a model.</summary>
/// <param name="Length">Seconds.</param>
public sealed record Movement(string Name, float Length, JointTrack[] Tracks, ShapeTrack[] Shapes, MovementEvent[] Events);
