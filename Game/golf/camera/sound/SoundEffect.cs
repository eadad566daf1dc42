namespace Q4;

/// <summary>What answers to the name of an effect, and how much it may differ each time: pitch up or down, level down.</summary>
public sealed record SoundEffect(string Clip, float Cents, float Decibels);
