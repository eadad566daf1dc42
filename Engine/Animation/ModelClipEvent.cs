namespace Engine;

/// <summary>An event at a certain time of a clip, for listeners to the animator.</summary>
public readonly record struct ModelClipEvent(float Time, string Name, int Value);
