namespace Engine;

/// <summary>Something that a movement tells the one who plays it, at a moment of its own.</summary>
public readonly record struct MovementMark(float Time, string Name, int Value);
