namespace Engine;

/// <summary>A movement of a model.</summary>
/// <param name="Length">Seconds.</param>
/// <param name="Next">The clip that follows when this one has run out; its own name if it goes round, empty if it keeps its last pose.</param>
public sealed record Movement(string Name, float Length, string Next, JointTrack[] Tracks, ShapeTrack[] Shapes);
