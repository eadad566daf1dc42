namespace Plumefrolic;

/// <summary>The lobby's way to the offer that closes next. It is there only while one is open.</summary>
public sealed class UI_OfferTile : Component
{
    public SceneObject m_Tile;
    public Q4Text m_Left;

    SecondHand clock;

    protected override void OnEnabled() => Look();

    protected override void OnFrame()
    {
        if (clock.Ticks()) Look();
    }

    void Look()
    {
        ConditionPackageData? offer = Offers.CheckShowConditionPackageList().FirstOrDefault();
        m_Tile.Active = offer is not null;
        if (offer is not null) m_Left.text = ServerClock.GetRemainTimeString(offer.SaleTime.End, eTIME_FORMAT.MODE_COMMON);
    }

    /// <summary>Several offers are chosen from a list.</summary>
    public void OnClickOffer()
    {
        List<ConditionPackageData> offers = Offers.CheckShowConditionPackageList();
        if (offers.Count > 1) UIWindowManager.Instance?.ShowPopupConditionPackageList();
        else if (offers.Count == 1) UIWindowManager.Instance?.ShowPopupConditionPackage(offers[0]);
    }
}
