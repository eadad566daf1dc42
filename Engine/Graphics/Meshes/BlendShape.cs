using System.Numerics;

namespace Engine;

/// <summary>An alternative shape of a mesh, such as a smile: the offset of each vertex and of its normal at full weight.</summary>
public sealed record BlendShape(string Name, Vector3[] PositionOffsets, Vector3[] NormalOffsets);
