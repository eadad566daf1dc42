namespace Plumefrolic;

/// <summary>The sum of all bonuses on the stats of the whole team.</summary>
public sealed class UI_TeamStatUpgrade : UIPopupBase
{
    public UI_GearStatLine m_Stats;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_Stats.Show([.. Enumerable.Range(0, (int)eABILITY_TYPE.MAX).Select(static stat =>
            PCIBuffManager.Instance.GetServerBuffValueByType((eABILITY_TYPE)stat) * CharacterStats.Point)]);
    }
}

static class TeamStatWindows
{
    public static UIPopupBase? ShowPopupStatUpgaradeResult(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_TeamStatUpgrade", new Metadata());
}
