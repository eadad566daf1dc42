using System.Numerics;

namespace Engine;

/// <summary>A second form of a mesh, such as a smile: how far it moves each vertex and its normal at full weight.</summary>
public sealed record BlendShape(string Name, Vector3[] Moves, Vector3[] Turns);
