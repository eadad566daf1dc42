namespace Plumefrolic;

/// <summary>Things to wear side by side, for one golfer and of one kind at a time, and all about the chosen one.</summary>
public sealed class UIGoodsShelf : Component
{
    public ScrollView m_List;
    public UIGoodsDetail m_Detail;
    public SceneObject m_Empty;

    readonly List<CharacterTypeSetter> golfers = [];
    readonly List<UIGoodsKind> kinds = [];
    Func<eCHAR_TYPE, ITEM_TYPE, IEnumerable<ShelfItem>> source;
    Action changed;
    ITEM_TYPE kind;

    public eCHAR_TYPE Golfer { get; private set; }

    /// <summary>Null on an empty shelf.</summary>
    public ShelfItem? Chosen { get; private set; }

    /// <param name="items">What there is for a golfer of a kind.</param>
    /// <param name="onChanged">Another thing is chosen, or the same one is different now.</param>
    public void Open(Func<eCHAR_TYPE, ITEM_TYPE, IEnumerable<ShelfItem>> items, Action onChanged, ITEM_TYPE firstKind = ITEM_TYPE.WOOD)
    {
        (source, changed, Golfer, kind) = (items, onChanged, CharacterSlotManager.Instance.m_leaderCharacter, firstKind);
        Object.GetAllBelow(golfers);
        Object.GetAllBelow(kinds);
        foreach (CharacterTypeSetter pick in golfers)
        {
            pick.Object.Active = CharacterSlotManager.Instance.hasCharacterSlotFormal(pick.charType);
            pick.LeaderSelectCallback = golfer => Turn(golfer, kind);
        }
        foreach (UIGoodsKind pick in kinds) pick.Picked = type => Turn(Golfer, type);
        InventoryManager.Instance.OnChanged = Refresh;
        Refresh();
    }

    void Turn(eCHAR_TYPE golfer, ITEM_TYPE type)
    {
        (Golfer, kind, Chosen) = (golfer, type, null);
        m_List.Offset = default;
        Refresh();
    }

    public void Refresh()
    {
        foreach (CharacterTypeSetter pick in golfers) pick.IsActive = pick.charType == Golfer;
        foreach (UIGoodsKind pick in kinds) pick.m_Chosen.Active = pick.m_Type == kind;
        List<ShelfItem> items = [.. source(Golfer, kind)];
        Chosen = items.Find(item => Chosen is { } before && item.Item == before.Item && item.Owned == before.Owned)
            ?? items.Find(item => item.Item == Chosen?.Item) ?? items.FirstOrDefault();
        if (Chosen?.Owned is { is_new: true } seen) InventoryManager.Instance.RemoveNewMarkItem(seen.server_idx);
        List<UIGoodsCard> cards = UIUtil.ResizeChildren<UIGoodsCard>(m_List.Content, items.Count);
        for (int i = 0; i < items.Count; i++) cards[i].Show(items[i], items[i] == Chosen, Choose);
        m_Empty.Active = items.Count == 0;
        m_Detail.Object.Active = Chosen is not null;
        if (Chosen is { } chosen) m_Detail.Show(chosen, Golfer);
        changed();
    }

    void Choose(ShelfItem item)
    {
        Chosen = item;
        Refresh();
    }

    protected override void OnDestroyed() => InventoryManager.Instance.OnChanged = null;
}
