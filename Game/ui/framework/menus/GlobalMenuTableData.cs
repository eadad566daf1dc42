namespace Plumefrolic;

/// <summary>A menu as players know it: its title and icon, and what opens it.</summary>
public sealed class GlobalMenuTableData
{
    [ExcelKey("menuMode")] public eMENU_MODE menuMode;

    const int OnlyTitle = 999;

    /// <summary>Where it stands among the others; 999 for a menu that another one leads to.</summary>
    [ExcelKey("globalMenuOrderBy")] public ushort globalMenuOrderBy;

    public bool IsListed => globalMenuOrderBy < OnlyTitle;

    /// <summary>The progress in grades that it takes.</summary>
    [ExcelKey("menuOpenCondition")] public uint menuOpenCondition;

    /// <summary>The best golfer's level that a mode's card takes to open; 0 for any.</summary>
    [ExcelKey("menuOpenLevel")] public uint menuOpenLevel;

    [ExcelKey("iconName")] public string iconName = "";

    /// <summary>Where its badge looks for news, with a space between two places; empty for a menu without any.</summary>
    [ExcelKey("ticker")] public string ticker = "";

    /// <summary>A text key.</summary>
    [ExcelKey("name")] public string name = "";
}
