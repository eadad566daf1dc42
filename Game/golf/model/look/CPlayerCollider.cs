using System.Numerics;

namespace Plumefrolic;

/// <summary>Says whether a golfer has room to stand in a place. A golfer without room at the ball plays left-handed.</summary>
public sealed class CPlayerCollider : Component
{
    const int Rays = 8;

    /// <summary>Metres around the golfer's middle that must be free.</summary>
    public float Radius = 0.35f;

    public float Height = 0.7f;

    /// <summary>Whether something of the course is in the way now.</summary>
    public bool m_bOnTrigger => Object.ActiveInScene && IsTouched();

    public void SetActive(bool active) => Object.Active = active;

    bool IsTouched()
    {
        int mask = Layers.Mask("Default", "Object");
        Vector3 middle = Transform.Position + new Vector3(0f, Height, 0f);
        for (int i = 0; i < Rays; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / Rays);
            var outwards = new Vector3(sin, 0f, cos);
            if (RayWorld.Current.Cast(middle + outwards * Radius, -outwards, Radius, mask, out _)) return true;
        }
        return false;
    }
}
