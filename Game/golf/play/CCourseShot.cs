namespace Plumefrolic;

/// <summary>
/// The effect of a lie on a shot: the fraction of the intended distance for each impact zone, and the speed and width of the gauge.
/// </summary>
public sealed class CCourseShot
{
    static readonly eIMPACT_ZONE[] Zones =
        [eIMPACT_ZONE.PERFECT, eIMPACT_ZONE.NICE, eIMPACT_ZONE.GOOD, eIMPACT_ZONE.NORMAL, eIMPACT_ZONE.MISS];

    [ExcelKey("TERRAINTYPE")] public eTERRAIN_TYPE eTerrainType;
    [ExcelKey("FLY_PERFECTSHOT_MIN")] public float fFlyPerfectShotMin;
    [ExcelKey("FLY_PERFECTSHOT_MAX")] public float fFlyPerfectShotMax;
    [ExcelKey("FLY_NICESHOT_MIN")] public float fFlyNiceShotMin;
    [ExcelKey("FLY_NICESHOT_MAX")] public float fFlyNiceShotMax;
    [ExcelKey("FLY_GOODSHOT_MIN")] public float fFlyGoodShotMin;
    [ExcelKey("FLY_GOODSHOT_MAX")] public float fFlyGoodShotMax;
    [ExcelKey("FLY_NORMALSHOT_MIN")] public float fFlyNormalShotMin;
    [ExcelKey("FLY_NORMALSHOT_MAX")] public float fFlyNormalShotMax;

    /// <summary>Milliseconds.</summary>
    [ExcelKey("GAUGE_NICESHOT_BASIC")] public float fGaugeNiceShotBasic;
    [ExcelKey("GAUGE_CURSOR_SPEED")] public float fGaugeCursorSpeed;

    /// <summary>The percentage of the distance at the outer and inner edge of each zone.</summary>
    public readonly Dictionary<eIMPACT_ZONE, float> fDicFlyShotMin = [];
    public readonly Dictionary<eIMPACT_ZONE, float> fDicFlyShotMax = [];

    /// <summary>Assigns the columns to the zones. A missed shot has the values of a normal one.</summary>
    public void FillZones()
    {
        fDicFlyShotMin[eIMPACT_ZONE.PERFECT] = fFlyPerfectShotMin;
        fDicFlyShotMin[eIMPACT_ZONE.NICE] = fFlyNiceShotMin;
        fDicFlyShotMin[eIMPACT_ZONE.GOOD] = fFlyGoodShotMin;
        fDicFlyShotMin[eIMPACT_ZONE.NORMAL] = fDicFlyShotMin[eIMPACT_ZONE.MISS] = fFlyNormalShotMin;
        fDicFlyShotMax[eIMPACT_ZONE.PERFECT] = fFlyPerfectShotMax;
        fDicFlyShotMax[eIMPACT_ZONE.NICE] = fFlyNiceShotMax;
        fDicFlyShotMax[eIMPACT_ZONE.GOOD] = fFlyGoodShotMax;
        fDicFlyShotMax[eIMPACT_ZONE.NORMAL] = fDicFlyShotMax[eIMPACT_ZONE.MISS] = fFlyNormalShotMax;
    }

    /// <summary>
    /// Sets the values between those of two lies: by the high ratio for the better zones, by the low ratio for the worse ones.
    /// </summary>
    public void Lerp(CCourseShot from, CCourseShot to, float highlerpratio, float lowlerpratio, float gaugespeedlerpeffect)
    {
        eTerrainType = from.eTerrainType;
        fGaugeNiceShotBasic = from.fGaugeNiceShotBasic;
        fGaugeCursorSpeed = BallMaths.Lerp(from.fGaugeCursorSpeed, to.fGaugeCursorSpeed, gaugespeedlerpeffect);
        foreach (eIMPACT_ZONE zone in Zones)
        {
            float maxRatio = zone <= eIMPACT_ZONE.NICE ? highlerpratio : lowlerpratio;
            float minRatio = zone == eIMPACT_ZONE.PERFECT ? highlerpratio : lowlerpratio;
            float max = BallMaths.Lerp(from.fDicFlyShotMax[zone], to.fDicFlyShotMax[zone], maxRatio);
            fDicFlyShotMax[zone] = max;
            fDicFlyShotMin[zone] = MathF.Min(BallMaths.Lerp(from.fDicFlyShotMin[zone], to.fDicFlyShotMin[zone], minRatio), max);
        }
    }
}
