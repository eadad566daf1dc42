namespace Engine;

/// <summary>A clip of a model: one movement of its joints and faces, such as a swing.</summary>
/// <param name="Length">Seconds.</param>
public sealed record ModelClip(string Name, float Length, JointTrack[] Tracks, ShapeTrack[] Shapes, ModelClipEvent[] Events);
