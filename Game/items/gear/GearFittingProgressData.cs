/*
 * Holds a text with a face for each golfer; there is no D05 column, so ByGolfer fills index 4 with
 * an empty string and D06 lands at index 5.
 */
namespace Q4;

/// <summary>Said while gear is being fitted.</summary>
public sealed class GearFittingProgressData : GearFittingText
{
    [ExcelKey("ID")] public int idx;
    [ExcelKey("EMOTICON_D01")] public string emoticon1 = "";
    [ExcelKey("EMOTICON_D02")] public string emoticon2 = "";
    [ExcelKey("EMOTICON_D03")] public string emoticon3 = "";
    [ExcelKey("EMOTICON_D04")] public string emoticon4 = "";
    [ExcelKey("EMOTICON_D06")] public string emoticon6 = "";

    public override string[] emotiocon => ByGolfer(emoticon1, emoticon2, emoticon3, emoticon4, emoticon6);
}
