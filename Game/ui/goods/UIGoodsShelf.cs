namespace Plumefrolic;

/// <summary>Things to wear side by side, for one golfer and of one kind at a time, and all about the chosen one.</summary>
public sealed class UIGoodsShelf : Component
{
    public UIGoodsList m_List;
    public UIGoodsDetail m_Detail;

    readonly List<CharacterTypeSetter> golfers = [];
    readonly List<UIGoodsKind> kinds = [];
    Func<eCHAR_TYPE, ITEM_TYPE, IEnumerable<ShelfItem>> source;
    Action changed;
    ITEM_TYPE kind;

    public eCHAR_TYPE Golfer { get; private set; }

    /// <summary>Null on an empty shelf.</summary>
    public ShelfItem? Chosen => m_List.Chosen;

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
        m_List.OnChosen = ShowChosen;
        InventoryManager.Instance.OnChanged -= Refresh;
        InventoryManager.Instance.OnChanged += Refresh;
        Show(fromTop: true);
    }

    void Turn(eCHAR_TYPE golfer, ITEM_TYPE type)
    {
        (Golfer, kind) = (golfer, type);
        Show(fromTop: true);
    }

    public void Refresh() => Show(fromTop: false);

    void Show(bool fromTop)
    {
        foreach (CharacterTypeSetter pick in golfers) pick.IsActive = pick.charType == Golfer;
        foreach (UIGoodsKind pick in kinds) pick.m_Chosen.Active = pick.m_Type == kind;
        List<ShelfItem> items = [.. source(Golfer, kind)];
        ShelfItem? before = fromTop ? null : Chosen;
        ShelfItem? chosen = items.Find(item => item.Item == before?.Item && item.Owned == before.Owned)
            ?? items.Find(item => item.Item == before?.Item) ?? items.FirstOrDefault();
        m_List.Show(items, chosen, fromTop);
        ShowChosen();
    }

    void ShowChosen()
    {
        if (Chosen?.Owned is { is_new: true } seen) InventoryManager.Instance.RemoveNewMarkItem(seen.server_idx);
        m_Detail.Object.Active = Chosen is not null;
        if (Chosen is { } chosen) m_Detail.Show(chosen, Golfer);
        changed();
    }

    protected override void OnDestroyed() => InventoryManager.Instance.OnChanged -= Refresh;
}
