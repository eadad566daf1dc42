using System.Numerics;

namespace Plumefrolic;

/// <summary>Shakes the objects below its own with decreasing strength, and leaves them at rest.</summary>
public sealed class CameraShake : Component
{
    const float SwingsPerSecond = 12f;

    /// <summary>The default axes; see <see cref="Shake(Vector3, float, float, int, float)"/>.</summary>
    public Vector3 Axes = Vector3.One;
    public float Distance = 0.01f;
    public float Degrees = 0.01f;
    public int Swings = 5;
    public float Strength = 0.4f;

    Vector3 phaseOffset;
    Vector3 maxOffset;
    float rotation;
    float remainingSwings;
    float strength;

    public void Shake() => Shake(Axes, Distance, Degrees, Swings, Strength);

    /// <param name="distance">Metres, along each of the axes.</param>
    /// <param name="degrees">How far it rotates.</param>
    /// <param name="swings">The number of swings.</param>
    /// <param name="strength">The force for each remaining swing: the shake starts at full force and fades out with the last one.</param>
    public void Shake(Vector3 axes, float distance, float degrees, int swings, float strength)
    {
        RandomSource random = RandomSource.Shared;
        phaseOffset = new Vector3(random.Range(0f, MathF.Tau), random.Range(0f, MathF.Tau), random.Range(0f, MathF.Tau));
        (maxOffset, rotation, remainingSwings, this.strength) = (axes * distance, degrees, swings, strength);
    }

    protected override void OnFrame()
    {
        if (remainingSwings <= 0f) return;
        remainingSwings = MathF.Max(remainingSwings - Clock.Delta * SwingsPerSecond, 0f);
        var phase = new Vector3(remainingSwings * MathF.Tau) + phaseOffset;
        Vector3 swing = new Vector3(MathF.Sin(phase.X), MathF.Sin(phase.Y), MathF.Sin(phase.Z)) * (remainingSwings * strength);
        Transform.LocalEuler = swing * rotation;
        Vector3 childPosition = Transform.ChildCount > 0 ? Transform.Children[0].LocalPosition : Vector3.Zero;
        // rotate it about itself, however far away it is
        Vector3 pivotOffset = childPosition - Vector3.Transform(childPosition, Transform.LocalRotation);
        Transform.LocalPosition = swing * maxOffset + pivotOffset;
    }
}
