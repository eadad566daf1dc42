namespace Engine;

/// <summary>An event at a certain time of a movement, for listeners of its player.</summary>
public readonly record struct MovementMark(float Time, string Name, int Value);
