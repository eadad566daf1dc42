namespace Q4;

/// <summary>The moments of an animation that make good pictures: shares of its length, each followed by a number that isn't used.</summary>
public sealed class CCaptureTimingData
{
    [ExcelKey("ANIMATION")] public string ANIMATION = "";
    [ExcelKey("TIMING_1")] public string TIMING_1 = "";
    [ExcelKey("TIMING_2")] public string TIMING_2 = "";
    [ExcelKey("TIMING_3")] public string TIMING_3 = "";
}
