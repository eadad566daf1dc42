namespace Plumefrolic;

/// <summary>
/// The effect of a lie on a moving ball: the fractions of its speed that it keeps in a bounce, along the ground and away from it, and
/// the friction.
/// </summary>
public sealed class CCourseTrace
{
    [ExcelKey("TERRAINTYPE")] public eTERRAIN_TYPE eTerrainType;
    [ExcelKey("HBOUNCE_FACTOR")] public float fHorizontalBounceFactor;
    [ExcelKey("VBOUNCE_FACTOR")] public float fVerticalBounceFactor;
    [ExcelKey("FRICTION_FACTOR")] public float fFrictionFactor;
}
