namespace Plumefrolic;

/// <summary>
/// How a lie treats the ball: the shares of its speed that a bounce keeps along and away from the ground, and the friction.
/// </summary>
public sealed class CCourseTrace
{
    [ExcelKey("TERRAINTYPE")] public eTERRAIN_TYPE eTerrainType;
    [ExcelKey("HBOUNCE_FACTOR")] public float fHorizontalBounceFactor;
    [ExcelKey("VBOUNCE_FACTOR")] public float fVerticalBounceFactor;
    [ExcelKey("FRICTION_FACTOR")] public float fFrictionFactor;
}
