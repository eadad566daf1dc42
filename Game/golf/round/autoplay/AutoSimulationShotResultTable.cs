namespace Plumefrolic;

/// <summary>The quality of automatically played shots from a lie.</summary>
public class AutoSimulationShotResultTable
{
    [ExcelKey("TERRAINTYPE")] public TERRAINGROUP TerrainType;
    [ExcelKey("IMPACT_PERFECT_BASIC")] public float Impact_Perfect_Basic;
    [ExcelKey("IMPACT_PERFECT_A")] public float Impact_Perfect_A;
    [ExcelKey("IMPACT_PERFECT_B")] public float Impact_Perfect_B;
    [ExcelKey("IMPACT_PERFECT_C")] public float Impact_Perfect_C;
    [ExcelKey("IMPACT_PERFECT_MAX")] public float Impact_Perfect_Max;
    [ExcelKey("IMPACT_PERFECT_MIN")] public float Impact_Perfect_Min;
    [ExcelKey("IMPACT_GOOD_BASIC")] public float Impact_Good_Basic;
    [ExcelKey("IMPACT_GOOD_A")] public float Impact_Good_A;
    [ExcelKey("IMPACT_GOOD_B")] public float Impact_Good_B;
    [ExcelKey("IMPACT_GOOD_C")] public float Impact_Good_C;
    [ExcelKey("IMPACT_GOOD_MAX")] public float Impact_Good_Max;
    [ExcelKey("IMPACT_GOOD_MIN")] public float Impact_Good_Min;

    /// <summary>Draws the zone of a shot.</summary>
    /// <param name="ease">By how much the golfer's skill exceeds the length of the shot.</param>
    /// <param name="autoperfectshotrate">The bonus from abilities, as a share; the next parameter is the one for nice shots.</param>
    public eIMPACT_ZONE GetShotResult(float ease, float autoperfectshotrate, float autoniceshotrate)
    {
        if (CUtil.IsRandomRate(GetPerfectRate(ease) * (1f + MathF.Max(autoperfectshotrate, 0f)), out _)) return eIMPACT_ZONE.PERFECT;
        float niceRate = (1f - GetGoodRate(ease)) * (1f + MathF.Max(autoniceshotrate, 0f));
        return CUtil.IsRandomRate(1f - niceRate, out _) ? eIMPACT_ZONE.GOOD : eIMPACT_ZONE.NICE;
    }

    float GetPerfectRate(float ease) =>
        Curve(ease - Impact_Perfect_A, Impact_Perfect_B, Impact_Perfect_C, Impact_Perfect_Basic, Impact_Perfect_Min, Impact_Perfect_Max);

    /// <summary>The share of merely good shots among those that aren't perfect.</summary>
    float GetGoodRate(float ease) =>
        Curve(ease - Impact_Good_A, Impact_Good_B, Impact_Good_C, Impact_Good_Basic, Impact_Good_Min, Impact_Good_Max);

    static float Curve(float x, float slopeAbove, float slopeBelow, float basic, float min, float max) =>
        MathF.Max(MathF.Min(x * (x < 0f ? slopeBelow : slopeAbove) + basic, max), min);
}
