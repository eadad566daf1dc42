namespace Q4;

/// <summary>How well a reckoned shot is hit from a lie, and how much of the club's distance it flies then, in percent.</summary>
public sealed class TeamMatchSimulationShotResult : AutoSimulationShotResultTable
{
    [ExcelKey("FLY_PERFECTSHOT")] public float Fly_PerfectShot;
    [ExcelKey("FLY_NICESHOT_MAX")] public float Fly_NiceShot_MAX;
    [ExcelKey("FLY_NICESHOT_MIN")] public float Fly_NiceShot_MIN;
    [ExcelKey("FLY_GOODSHOT_MAX")] public float Fly_GoodShot_MAX;
    [ExcelKey("FLY_GOODSHOT_MIN")] public float Fly_GoodShot_MIN;
}
