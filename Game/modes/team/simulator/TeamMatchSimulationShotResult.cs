namespace Q4;

/// <summary>The chances of each impact on a lie, and the resulting percentage of the club's distance.</summary>
public sealed class TeamMatchSimulationShotResult : AutoSimulationShotResultTable
{
    [ExcelKey("FLY_PERFECTSHOT")] public float Fly_PerfectShot;
    [ExcelKey("FLY_NICESHOT_MAX")] public float Fly_NiceShot_MAX;
    [ExcelKey("FLY_NICESHOT_MIN")] public float Fly_NiceShot_MIN;
    [ExcelKey("FLY_GOODSHOT_MAX")] public float Fly_GoodShot_MAX;
    [ExcelKey("FLY_GOODSHOT_MIN")] public float Fly_GoodShot_MIN;
}
