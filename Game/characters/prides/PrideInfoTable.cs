namespace Q4;

/// <summary>A trophy, and the deed that it is for.</summary>
public sealed class PrideInfoTable
{
    [ExcelKey("ID")] public int id;
    [ExcelKey("TITLE")] public string titleKey = "";
    [ExcelKey("DESC")] public string descKey = "";
    [ExcelKey("ICON")] public string iconName = "";
    [ExcelKey("COUNT")] public int maxProgress;

    /// <summary>The name of the server's counter for it.</summary>
    [ExcelKey("RECORD")] public string record = "";

    /// <summary>A number as text, converted to the player's unit if it is a distance.</summary>
    public string FormatProgress(int number) =>
        $"{(record.EndsWith("Dist", StringComparison.Ordinal) ? DistanceUnits.GetDistance(number) : number):N0}";
}
