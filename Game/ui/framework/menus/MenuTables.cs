namespace Plumefrolic;

/// <summary>The tables for menus.</summary>
public sealed class MenuTables : Singleton<MenuTables>
{
    public List<GlobalMenuTableData> GlobalMenus { get; private set; } = [];

    public List<TopbarOnOffTableData> Topbars { get; private set; } = [];

    public List<BackBtnControlData> BackButtonExceptions { get; private set; } = [];

    protected override void OnInstance()
    {
        GlobalMenus = [.. BinaryParser.StartLoadData<GlobalMenuTableData>("GLOBALMENU_TABLE_data").OrderBy(row => row.globalMenuOrderBy)];
        Topbars = [.. BinaryParser.StartLoadData<TopbarOnOffTableData>("UI_TOPBAR_data")];
        BackButtonExceptions = [.. BinaryParser.StartLoadData<BackBtnControlData>("UI_TOPBAR_BACK_CONTROL_data")];
    }
}
