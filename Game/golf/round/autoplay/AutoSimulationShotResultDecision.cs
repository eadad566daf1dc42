namespace Plumefrolic;

/// <summary>
/// Where in its zone the gauge is stopped when nobody touches it: one stretch of the zone, and how often it is that, up to 1. What all
/// stretches of a zone leave is its outer edge.
/// </summary>
public sealed class AutoSimulationShotResultDecision
{
    [ExcelKey("MODE")] public eTOTAL_GAME_MODE Mode;

    /// <summary>The division in a league; 0 elsewhere.</summary>
    [ExcelKey("VALUE")] public int Value;

    [ExcelKey("SHOTIMPACTRESULT")] public eIMPACT_ZONE ShotImpactResult;
    [ExcelKey("MIN")] public float Min;
    [ExcelKey("MAX")] public float Max;
    [ExcelKey("RATE")] public float Rate;
}
