namespace Plumefrolic;

/// <summary>The title and the icon of a menu, and the conditions for opening it.</summary>
public sealed class GlobalMenuTableData
{
    [ExcelKey("menuMode")] public eMENU_MODE menuMode;

    const int UnlistedOrder = 999;

    /// <summary>The position in the list of menus; 999 for a menu that is opened from another one.</summary>
    [ExcelKey("globalMenuOrderBy")] public ushort globalMenuOrderBy;

    public bool IsListed => globalMenuOrderBy < UnlistedOrder;

    /// <summary>The progress in grades that it requires.</summary>
    [ExcelKey("menuOpenCondition")] public uint menuOpenCondition;

    /// <summary>The level of the best golfer that opens a mode's card; 0 for any.</summary>
    [ExcelKey("menuOpenLevel")] public uint menuOpenLevel;

    [ExcelKey("iconName")] public string iconName = "";

    /// <summary>The places whose news its badge shows, separated by a space; empty for none.</summary>
    [ExcelKey("ticker")] public string ticker = "";

    /// <summary>A text key.</summary>
    [ExcelKey("name")] public string name = "";
}
