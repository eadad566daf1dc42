namespace Plumefrolic;

/// <summary>Something that work on gear uses up. If there are too few parts, others can be swapped for them.</summary>
public sealed class UI_GearMaterialCostSlot : Component
{
    public UI_TargetItemInfo m_Need;
    public SceneObject m_CheckMark;
    public SceneObject m_LackMark;
    public SceneObject m_BtnExchange;

    int piece;

    public void Init(Price price)
    {
        piece = price.Id;
        m_Need.SetUI(price);
        m_CheckMark.Active = price.IsThere;
        m_LackMark.Active = !price.IsThere;
        m_BtnExchange.Active = !price.IsThere && Items.GetGearPieceExchangeData(piece) is not null;
    }

    public void OnClcikExchange() => UIWindowManager.Instance?.ShowPopupGearPieceExchange(piece);
}
