namespace Plumefrolic;

/// <summary>
/// The position of automatic presses in their zone: a range, and its probability up to 1. If no range is drawn, the press is at the outer
/// edge.
/// </summary>
public sealed class AutoSimulationShotResultDecision
{
    [ExcelKey("MODE")] public eTOTAL_GAME_MODE Mode;

    /// <summary>The league's division; 0 in other modes.</summary>
    [ExcelKey("VALUE")] public int Value;

    [ExcelKey("SHOTIMPACTRESULT")] public eIMPACT_ZONE ShotImpactResult;
    [ExcelKey("MIN")] public float Min;
    [ExcelKey("MAX")] public float Max;
    [ExcelKey("RATE")] public float Rate;
}
