using System.Numerics;

namespace Plumefrolic;

/// <summary>Checks whether a golfer has room to stand somewhere. A golfer without room at the ball plays left-handed.</summary>
public sealed class CPlayerCollider : Component
{
    const int RayCount = 16;

    /// <summary>The free space that the golfer needs, in metres around its middle.</summary>
    public float Radius = 0.35f;

    public float Height = 0.7f;

    /// <summary>The golfer's ball, a point that is never inside a trunk or wall.</summary>
    public Vector3 Ball;

    /// <summary>Whether something on the course is in the way now.</summary>
    public bool m_bOnTrigger => Object.ActiveInScene && IsObstructed();

    public void SetActive(bool active) => Object.Active = active;

    /// <summary>Rays only hit objects from outside, so an object wider than the golfer is found by the ray from the ball.</summary>
    bool IsObstructed()
    {
        int mask = Layers.Mask("Default", "Object");
        Vector3 center = Transform.Position + Vector3.UnitY * Height, ballPoint = Ball + Vector3.UnitY * Height;
        bool isHit = HitsAnything(ballPoint, center - ballPoint);
        for (int i = 0; i < RayCount && !isHit; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / RayCount);
            isHit = HitsAnything(center, new Vector3(sin, 0f, cos) * Radius);
        }
        return isHit;

        bool HitsAnything(Vector3 from, Vector3 offset) => RayWorld.Current.Cast(from, offset, offset.Length(), mask, out _);
    }
}
