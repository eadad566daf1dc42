namespace Plumefrolic;

/// <summary>A card with one thing to wear.</summary>
public sealed class UIGoodsCard : Component
{
    /// <summary>One frame for each rank.</summary>
    public SceneObject[] m_Frames;
    public Image m_Art;
    public SceneObject[] m_Stars;
    public SceneObject m_PriceRow;
    public Q4Text m_Price;
    public Q4Text m_Note;
    public SceneObject m_Chosen;
    public SceneObject m_New;

    ShelfItem? item;
    Action<ShelfItem>? picked;

    public void Show(ShelfItem shown, bool chosen, Action<ShelfItem> onPicked)
    {
        (item, picked) = (shown, onPicked);
        UIUtil.ShowOnly(m_Frames, shown.Rank - 1);
        for (int i = 0; i < m_Stars.Length; i++) m_Stars[i].Active = i < shown.Rank;
        UIUtil.ChangeSprite("Icons/", shown.Item.path, m_Art);
        bool sold = shown.Price > 0 && (shown.Owned is null || shown.Item.IsInventorySpendType());
        m_PriceRow.Active = sold;
        m_Price.text = sold ? CUtil.GetMoneyCommaString(shown.Price) : "";
        m_Note.text = sold || shown.Owned is null ? "" : NoteOn(shown, shown.Owned);
        m_Chosen.Active = chosen;
        m_New.Active = shown.Owned?.is_new == true;
    }

    static string NoteOn(ShelfItem shown, ServerItemData owned) =>
        CharacterSlotManager.Instance.GetSlotInfo(shown.Wearer) is { } wearer ? CTextData.GetText(wearer.name)
            : shown.Item.IsInventorySpendType() ? $"x{owned.Count}"
            : shown.Price > 0 ? CTextData.GetText("GOODS_OWNED") : "";

    public void OnClickCard() => picked?.Invoke(item!);
}
