namespace Plumefrolic;

/// <summary>An item with a temporary effect. Its card shows how long the current effect lasts.</summary>
public sealed class UI_BuffItem : UI_GachaScrollItem
{
    protected override string GetNote(CCashShopItemData offer) =>
        PCIBuffManager.Instance.LastTime(offer.m_rewardTypeID) is { Length: > 0 } timeLeft
        ? CTextData.GetTextFormat("GOODS_LASTS", timeLeft)
        : base.GetNote(offer);
}
