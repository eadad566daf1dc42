using System.Numerics;

namespace Plumefrolic;

/// <content>Golfers in the shade.</content>
public sealed partial class CTerrain
{
    const float FarthestShade = 500f;

    /// <summary>Half as many metres as the picture is high where a golfer is seen from near, and from afar.</summary>
    const float NearView = 0.5f;
    const float FarView = 1f;

    /// <summary>The share of a shadow that stays on a golfer seen from near.</summary>
    const float LightestShade = 0.35f;

    bool m_bPlayerShaded;

    /// <summary>Whether a hill or a thing stands between a place and the sun. The walls of woods let the light through.</summary>
    public bool IsShadePosition(Vector3 pos) =>
        RayWorld.Current.Cast(pos, Sun.Current.ToSun, FarthestShade, groundMask | Layers.Mask("Object"), out RayHit hit)
        && GetObjectTypeByName(hit.Collider.Name, hit.Collider.Tag) != OBJECTTYPE.OT_TREEWALL;

    public void SetShadedPosition(Vector3 pos) => m_bPlayerShaded = IsShadePosition(pos);

    /// <summary>Seen from near, a golfer is brighter than the shade it stands in: players want to see the face.</summary>
    void LightFace(CPlayer golfer, Camera camera)
    {
        if (m_pMainLight == null) return;
        float sunny = 0f;
        if (m_bPlayerShaded && golfer.GetPlayerGlassTransform() is { } face)
        {
            float distance = Vector3.Distance(camera.Transform.Position, face.Position);
            float view = distance * MathF.Tan(camera.FieldOfView * CConst.D2R / 2f);
            sunny = (FarView - Math.Clamp(view, NearView, FarView)) / (FarView - NearView);
        }
        m_pMainLight.ShadeOnThings = BallMaths.Lerp(1f, LightestShade, sunny);
    }
}
