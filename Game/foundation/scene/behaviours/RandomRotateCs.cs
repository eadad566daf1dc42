/*
 * Blends from the rotation held at the last pick to a random target, and picks the next target
 * once rotateEverySecond has passed. OnStarted makes the first pick, OnFrame the later ones.
 */
using System.Numerics;

namespace Plumefrolic;

/// <summary>Turns its object from one random direction to the next.</summary>
public sealed class RandomRotateCs : Component
{
    public float rotateEverySecond = 1f;

    /// <summary>Whether each turn starts fast and slows down.</summary>
    public bool smoothRotation;

    Quaternion rotCache;
    Quaternion rotTarget;
    float time;

    protected override void OnStarted() => PickNextRotation();

    protected override void OnFrame()
    {
        time += Clock.Delta;
        float fraction = Math.Min(time / rotateEverySecond, 1f);
        // At half time the sine gives about 0.71 instead of 0.5.
        Transform.Rotation = Quaternion.Lerp(rotCache, rotTarget, smoothRotation ? MathF.Sin(fraction * MathF.PI / 2f) : fraction);
        if (time >= rotateEverySecond) PickNextRotation();
    }

    /// <summary>
    /// The turn starts at the rotation now shown, so picking a target causes no jump.
    /// </summary>
    void PickNextRotation() => (rotTarget, rotCache, time) = (GetRandomRotation(), Transform.Rotation, 0f);

    /// <summary>A uniformly distributed random direction.</summary>
    static Quaternion GetRandomRotation()
    {
        RandomSource random = RandomSource.Shared;
        float fraction = random.Range(0f, 1f);
        (float firstRadius, float secondRadius) = (MathF.Sqrt(1f - fraction), MathF.Sqrt(fraction));
        (float sin, float cos) = MathF.SinCos(random.Range(0f, MathF.Tau));
        (float sin2, float cos2) = MathF.SinCos(random.Range(0f, MathF.Tau));
        // The squares sum to (1 - fraction) + fraction = 1, so the quaternion has unit length.
        return new Quaternion(firstRadius * sin, firstRadius * cos, secondRadius * sin2, secondRadius * cos2);
    }
}
