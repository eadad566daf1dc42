namespace Q4;

/// <summary>At which points of a movement it makes a good picture: shares of its length, each before a number that nobody reads.</summary>
public sealed class CCaptureTimingData
{
    [ExcelKey("ANIMATION")] public string ANIMATION = "";
    [ExcelKey("TIMING_1")] public string TIMING_1 = "";
    [ExcelKey("TIMING_2")] public string TIMING_2 = "";
    [ExcelKey("TIMING_3")] public string TIMING_3 = "";
}
