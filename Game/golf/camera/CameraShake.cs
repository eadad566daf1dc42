using System.Numerics;

namespace Plumefrolic;

/// <summary>Shakes whatever hangs below its object, ever less, and leaves it at rest.</summary>
public sealed class CameraShake : Component
{
    Vector3 seed;
    Vector3 amount;
    float rotation;
    float left;
    float decay;

    /// <param name="distance">Metres, along each axis of the amount.</param>
    /// <param name="degrees">How far it turns.</param>
    /// <param name="swings">How often it goes to and fro.</param>
    /// <param name="fade">The share of its strength that a swing loses.</param>
    public void Shake(Vector3 axes, float distance, float degrees, int swings, float fade)
    {
        RandomSource random = RandomSource.Shared;
        seed = new Vector3(random.Range(0f, MathF.Tau), random.Range(0f, MathF.Tau), random.Range(0f, MathF.Tau));
        (amount, rotation, left, decay) = (axes * distance, degrees, swings, fade);
    }

    protected override void OnFrame()
    {
        if (left <= 0f) return;
        left -= Clock.Delta * SwingsPerSecond;
        float strength = MathF.Max(left, 0f) * decay;
        Vector3 swing = new Vector3(MathF.Sin(seed.X + left * MathF.Tau), MathF.Sin(seed.Y + left * MathF.Tau), MathF.Sin(seed.Z + left * MathF.Tau)) * strength;
        Transform.LocalPosition = swing * amount;
        Transform.LocalEuler = swing * rotation;
    }

    const float SwingsPerSecond = 12f;
}
