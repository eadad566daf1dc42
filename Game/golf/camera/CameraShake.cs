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

    Vector3 seed;
    Vector3 amount;
    float rotation;
    float left;
    float strength;

    public void Shake() => Shake(Axes, Distance, Degrees, Swings, Strength);

    /// <param name="distance">Metres, along each of the axes.</param>
    /// <param name="degrees">How far it rotates.</param>
    /// <param name="swings">The number of swings.</param>
    /// <param name="strength">The force for each remaining swing: the shake starts at full force and fades out with the last one.</param>
    public void Shake(Vector3 axes, float distance, float degrees, int swings, float strength)
    {
        RandomSource random = RandomSource.Shared;
        seed = new Vector3(random.Range(0f, MathF.Tau), random.Range(0f, MathF.Tau), random.Range(0f, MathF.Tau));
        (amount, rotation, left, this.strength) = (axes * distance, degrees, swings, strength);
    }

    protected override void OnFrame()
    {
        if (left <= 0f) return;
        left = MathF.Max(left - Clock.Delta * SwingsPerSecond, 0f);
        var phase = new Vector3(left * MathF.Tau) + seed;
        Vector3 swing = new Vector3(MathF.Sin(phase.X), MathF.Sin(phase.Y), MathF.Sin(phase.Z)) * (left * strength);
        Transform.LocalEuler = swing * rotation;
        Vector3 shaken = Transform.ChildCount > 0 ? Transform.Children[0].LocalPosition : Vector3.Zero;
        Vector3 about = shaken - Vector3.Transform(shaken, Transform.LocalRotation); // rotate it about itself, however far away it is
        Transform.LocalPosition = swing * amount + about;
    }
}
