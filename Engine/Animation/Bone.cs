using System.Numerics;

namespace Engine;

/// <summary>A joint of a model, as it rests. Parents come before their children.</summary>
/// <param name="Parent">The index of the joint that carries this one; -1 for none.</param>
public readonly record struct Bone(string Name, int Parent, Vector3 Position, Quaternion Rotation, Vector3 Scale);
