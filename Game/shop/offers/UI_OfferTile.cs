namespace Plumefrolic;

/// <summary>The lobby's entry to the offer that closes next. It is hidden while none is open.</summary>
public sealed class UI_OfferTile : Component
{
    public SceneObject m_Tile;
    public Q4Text m_Left;

    SecondTicker ticker;

    protected override void OnEnabled() => Refresh();

    protected override void OnFrame()
    {
        if (ticker.HasTicked()) Refresh();
    }

    void Refresh()
    {
        ConditionPackageData? offer = Offers.CheckShowConditionPackageList().FirstOrDefault();
        m_Tile.Active = offer is not null;
        if (offer is not null) m_Left.text = ServerClock.GetRemainTimeString(offer.SaleTime.End, eTIME_FORMAT.MODE_COMMON);
    }

    /// <summary>Opens the offer, or a list if there are several.</summary>
    public void OnClickOffer()
    {
        List<ConditionPackageData> offers = Offers.CheckShowConditionPackageList();
        if (offers.Count > 1) UIWindowManager.Instance?.ShowPopupConditionPackageList();
        else if (offers.Count == 1) UIWindowManager.Instance?.ShowPopupConditionPackage(offers[0]);
    }
}
