namespace Plumefrolic;

/// <summary>
/// All offers that the player has earned, starting with the one that closes first. The window closes with the last offer.
/// </summary>
public sealed class UI_ConditionPackageListPopup : UIPopupBase
{
    /// <summary>Contains the offers; the first one is the template.</summary>
    public SceneObject m_Offers;

    SecondTicker ticker;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        Refresh();
    }

    protected override void OnFrame()
    {
        if (ticker.HasTicked()) Refresh();
    }

    void Refresh()
    {
        List<ConditionPackageData> offers = Offers.CheckShowConditionPackageList();
        if (offers.Count == 0)
        {
            OnClose();
            return;
        }
        List<UI_ConditionPackageItemCell> rows = UIUtil.ResizeChildren<UI_ConditionPackageItemCell>(m_Offers.Transform, offers.Count);
        for (int i = 0; i < offers.Count; i++) rows[i].Show(offers[i]);
    }

    public void OnClickClose() => OnClose();
}

public static class OfferWindows
{
    public static UIPopupBase? ShowPopupConditionPackageList(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_CONDITION_PACKAGE_LIST");
}
