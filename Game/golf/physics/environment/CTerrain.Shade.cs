using System.Numerics;

namespace Plumefrolic;

/// <content>The lighting of golfers in the shade.</content>
public sealed partial class CTerrain
{
    const float MaxShadeDistance = 500f;

    /// <summary>Half the height of the visible area in metres, for close and for distant views of a golfer.</summary>
    const float NearViewSize = 0.5f;
    const float FarViewSize = 1f;

    /// <summary>The fraction of a shadow that remains on a golfer in close-up.</summary>
    public const float MinShadeStrength = 0.35f;

    /// <summary>The same in rain, at any distance.</summary>
    const float ShadeStrengthInRain = 0.4f;

    bool m_bPlayerShaded;

    /// <summary>Whether a hill or an object blocks the sun at this place. The walls of woods let the light through.</summary>
    public bool IsShadePosition(Vector3 pos) =>
        RayWorld.Current.Cast(pos, Sun.Current.ToSun, MaxShadeDistance, groundMask | Layers.Mask("Object"), out RayHit hit)
        && GetObjectTypeByName(hit.Collider.Name, hit.Collider.Tag) != OBJECTTYPE.OT_TREEWALL;

    public void SetShadedPosition(Vector3 pos) => m_bPlayerShaded = IsShadePosition(pos);

    /// <summary>
    /// Keeps the golfer's face visible: a golfer seen from the front is lit from the front, wherever the sun stands, and in close-up the
    /// golfer is brighter than the shade around.
    /// </summary>
    void LightFace(CPlayer golfer, Camera camera)
    {
        if (m_pMainLight == null || golfer.GetPlayerGlassTransform() is not { } face) return;
        Vector3 toEye = camera.Transform.Position - face.Position;
        float view = toEye.Length() * MathF.Tan(camera.FieldOfView * CConst.D2R / 2f);
        float closeness = m_bPlayerShaded ? Blending.Smooth(FarViewSize, NearViewSize, view) : 0f;
        float frontFraction = Blending.Smooth(0f, 0.5f, Vector3.Dot(BallMaths.UnitXZ(face.Forward), BallMaths.UnitXZ(toEye)));
        PlayerLighting lighting = GameEngine.m_PlayerLighting;
        m_pMainLight.ToClothes = TowardsEye(toEye, lighting.basicLightingAngleY, 0f, frontFraction);
        m_pMainLight.ToSkin = TowardsEye(toEye, lighting.faceLightingAngleY, lighting.faceLightingAngleX, frontFraction);
        float backlightFraction = frontFraction * Blending.Smooth(0.2f, -0.4f, Vector3.Dot(m_pMainLight.ToSun, BallMaths.UnitXZ(toEye)));
        m_pMainLight.ShadeOnThings = BallMaths.Lerp(m_eWeatherType == WEATHERTYPE.RAINY ? ShadeStrengthInRain : 1f, MinShadeStrength,
            MathF.Max(closeness, backlightFraction));
    }

    /// <summary>Turns the sunlight towards the camera's side.</summary>
    /// <param name="maxAngle">The largest remaining angle in degrees between light and camera.</param>
    /// <param name="fraction">The strength of the correction, from 0 to 1.</param>
    Vector3 TowardsEye(Vector3 toEye, float maxAngle, float extraElevation, float fraction)
    {
        Daylight light = m_pMainLight!.Light;
        float heading = MathF.Atan2(toEye.X, toEye.Z) * CConst.R2D;
        float sunAngle = Turn.GetHeadingChange(heading, light.SunAzimuth);
        float turn = (Math.Clamp(sunAngle, -maxAngle, maxAngle) - sunAngle) * fraction;
        return Daylight.GetDirection(light.SunAzimuth + turn, light.SunElevation + extraElevation * fraction);
    }
}
