namespace Plumefrolic;

/// <summary>Something that a caddie may ask for on one hole.</summary>
public sealed class CaddieMission
{
    [ExcelKey("ID")] public int id;
    [ExcelKey("USE")] public bool use;
    [ExcelKey("MISSION")] public eCADDIE_MISSION mission;

    /// <summary>Seconds, metres or putts; 0 where the kind knows no limit.</summary>
    [ExcelKey("MISSION_EXTRA")] public int mission_extra;

    /// <summary>How often it must be done.</summary>
    [ExcelKey("COUNT")] public int count;

    [ExcelKey("TITLE")] public string title = "";
    [ExcelKey("TEXT")] public string text = "";
}
