using System.Numerics;

namespace Plumefrolic;

/// <summary>Where a camera is and what it looks at.</summary>
readonly record struct CameraPose(Vector3 Eye, Vector3 Target, float FieldOfView)
{
    public static CameraPose Between(CameraPose from, CameraPose to, float share) => new(
        Vector3.Lerp(from.Eye, to.Eye, share),
        Vector3.Lerp(from.Target, to.Target, share),
        from.FieldOfView + (to.FieldOfView - from.FieldOfView) * share);

    /// <summary>Lifted out of any hill.</summary>
    public CameraPose AboveGround(float height)
    {
        float ground = CTerrain.Instance.GetTerrainHeight(Eye) + height;
        return Eye.Y < ground ? this with { Eye = Eye with { Y = ground } } : this;
    }
}
