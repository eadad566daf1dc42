using System.Numerics;

namespace Plumefrolic;

/// <summary>What a preset camera shows at some moment; see <see cref="CameraKey"/>.</summary>
public readonly record struct PresetView(Vector3 Place, Vector3 Look, float Ball, float FieldOfView);
