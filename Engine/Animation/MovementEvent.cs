namespace Engine;

/// <summary>An event at a certain time of a movement, for listeners of its player.</summary>
public readonly record struct MovementEvent(float Time, string Name, int Value);
