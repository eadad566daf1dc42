using System.Numerics;

namespace Plumefrolic;

/// <summary>The peg under a tee shot. The club knocks it away.</summary>
public sealed class TeePin : Component
{
    const float MaxSpreadAngle = 30f;
    const float Gravity = 9.8f;
    const float TumbleSpeed = 1100f;

    public Transform Peg;

    Vector3 velocity;
    float tumbleAngle;
    bool isFlying;

    /// <summary>Puts the peg back into the ground.</summary>
    public void Reset(Vector3 position, bool isVisible)
    {
        isFlying = false;
        Transform.Position = position;
        Transform.Rotation = Quaternion.Identity;
        Peg.LocalPosition = Vector3.Zero;
        Peg.LocalRotation = Quaternion.Identity;
        Peg.Object.Active = isVisible;
    }

    public void Knock(Vector3 direction)
    {
        RandomSource random = RandomSource.Shared;
        Transform.Rotation = Turn.Look(direction with { Y = 0f }) * Turn.FromEuler(0f, random.Range(-MaxSpreadAngle, MaxSpreadAngle), 0f);
        velocity = random.Chance(0.5f) ? new Vector3(0f, 2.6f, 1.8f) : new Vector3(0f, 1.8f, 1f);
        tumbleAngle = 0f;
        isFlying = true;
    }

    protected override void OnFrame()
    {
        if (!isFlying) return;
        velocity.Y -= Gravity * Clock.Delta;
        tumbleAngle += TumbleSpeed * Clock.Delta;
        Peg.LocalPosition += velocity * Clock.Delta;
        Peg.LocalRotation = Turn.FromEuler(tumbleAngle, 0f, 0f);
        if (Peg.LocalPosition.Y > 0f) return;
        isFlying = false;
        Peg.LocalPosition = Peg.LocalPosition with { Y = 0f };
        Peg.LocalRotation = Turn.FromEuler(90f, 0f, 0f);
    }
}
