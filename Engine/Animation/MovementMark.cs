namespace Engine;

/// <summary>Something that a movement tells whoever plays it, at a moment of its own.</summary>
public readonly record struct MovementMark(float Time, string Name, int Value);
