namespace Plumefrolic;

/// <summary>Where a menu's back button leads.</summary>
public sealed class TopbarOnOffTableData
{
    [ExcelKey("menuMode")] public eMENU_MODE menuMode;

    /// <summary>BEFORE_PAGE for the menu that was open before, DEFAULT for none.</summary>
    [ExcelKey("BACK_MENU")] public eMENU_MODE BACK_MENU;
}
