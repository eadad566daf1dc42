namespace Plumefrolic;

/// <summary>Something that helps for a while. Its card counts down how long the last one still does.</summary>
public sealed class UI_BuffItem : UI_GachaScrollItem
{
    protected override string NoteOn(CCashShopItemData offer) =>
        PCIBuffManager.Instance.LastTime(offer.m_rewardTypeID) is { Length: > 0 } left ? CTextData.GetTextFormat("GOODS_LASTS", left)
        : base.NoteOn(offer);
}
