namespace Q4;

/// <summary>Words about fitting, with a little picture of each golfer. The fifth golfer has none.</summary>
public abstract class GearFittingText
{
    [ExcelKey("TEXT")] public string text = "";

    /// <summary>The picture of each golfer's face.</summary>
    public abstract string[] emotiocon { get; }

    protected static string[] ByGolfer(string d01, string d02, string d03, string d04, string d06) => [d01, d02, d03, d04, "", d06];
}
