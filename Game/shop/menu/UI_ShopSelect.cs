namespace Plumefrolic;

/// <summary>Asks whether to open the whole shop or its boxes. Both are in the same menu.</summary>
public sealed class UI_ShopSelect : UIPopupBase
{
    public void OnClickShop() => Windows.ChangeMenu(eMENU_MODE.GACHA);

    public void OnClickShowGacha() => Windows.ChangeMenu(eMENU_MODE.GACHA);
}
