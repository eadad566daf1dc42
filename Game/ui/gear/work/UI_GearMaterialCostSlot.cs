namespace Plumefrolic;

/// <summary>An item that work on gear uses up. Missing parts can be exchanged for others.</summary>
public sealed class UI_GearMaterialCostSlot : Component
{
    public UI_TargetItemInfo m_Need;
    public SceneObject m_CheckMark;
    public SceneObject m_LackMark;
    public SceneObject m_BtnExchange;

    int itemId;

    public void Init(Price price)
    {
        itemId = price.Id;
        m_Need.SetUI(price);
        m_CheckMark.Active = price.IsAffordable;
        m_LackMark.Active = !price.IsAffordable;
        m_BtnExchange.Active = !price.IsAffordable && Items.GetGearPieceExchangeData(itemId) is not null;
    }

    public void OnClcikExchange() => UIWindowManager.Instance?.ShowPopupGearPieceExchange(itemId);
}
