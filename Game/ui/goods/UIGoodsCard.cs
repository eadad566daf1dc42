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
        bool sold = shown is { Owned: null, Price: > 0 };
        m_PriceRow.Active = sold;
        m_Price.text = sold ? CUtil.GetMoneyCommaString(shown.Price) : "";
        if (CharacterSlotManager.Instance.GetSlotInfo(shown.Wearer) is { } wearer) m_Note.TextKey = wearer.name;
        else if (shown is { Owned: not null, Price: > 0 }) m_Note.TextKey = "GOODS_OWNED";
        else m_Note.text = "";
        m_Chosen.Active = chosen;
        m_New.Active = shown.Owned?.is_new == true;
    }

    public void OnClickCard() => picked?.Invoke(item!);
}
