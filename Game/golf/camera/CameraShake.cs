using System.Numerics;

namespace Plumefrolic;

/// <summary>Shakes what hangs below its object, ever less, and leaves it at rest.</summary>
public sealed class CameraShake : Component
{
    const float SwingsPerSecond = 12f;

    /// <summary>How it shakes if nobody says anything else; see <see cref="Shake(Vector3, float, float, int, float)"/>.</summary>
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
    /// <param name="degrees">How far it turns.</param>
    /// <param name="swings">How often it goes to and fro.</param>
    /// <param name="strength">Its force for each swing that is left: it begins with all of them and dies with the last.</param>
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
        Vector3 about = shaken - Vector3.Transform(shaken, Transform.LocalRotation); // it turns about itself, however far away it is
        Transform.LocalPosition = swing * amount + about;
    }
}
