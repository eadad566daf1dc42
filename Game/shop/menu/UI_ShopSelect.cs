namespace Plumefrolic;

/// <summary>Lets the player choose between the boxes and the shop.</summary>
public sealed class UI_ShopSelect : UIPopupBase
{
    public void OnClickShop() => Windows.ChangeMenu(eMENU_MODE.GACHA);

    public void OnClickShowGacha() => Windows.ChangeMenu(eMENU_MODE.GACHA);
}
