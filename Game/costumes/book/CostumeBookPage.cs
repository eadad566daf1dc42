namespace Plumefrolic;

/// <summary>Pieces that belong together in the book.</summary>
/// <param name="Set">Null for a golfer's own clothes, which have no reward.</param>
public sealed record CostumeBookPage(string Name, IReadOnlyList<ItemData> Pieces, CostumeBookSet? Set)
{
    /// <summary>The count at the time when the page was created; any change creates new pages.</summary>
    public int CollectedCount { get; } = Pieces.Count(static item => Costumes.IsCompleteItem(item.table_idx));

    public COSTUME_BOOK_SLOT_BTN_STATE State => Set is null ? COSTUME_BOOK_SLOT_BTN_STATE.NOT_READY_REWARD
        : Costumes.IsCompleteBook(Set.group_id) ? COSTUME_BOOK_SLOT_BTN_STATE.REWARD_FINISH
        : CollectedCount == Pieces.Count ? COSTUME_BOOK_SLOT_BTN_STATE.READY_REWARD : COSTUME_BOOK_SLOT_BTN_STATE.NOT_READY_REWARD;

    /// <summary>The reward for a complete set.</summary>
    public ITEM_INFO Reward =>
        new() { itemType = (byte)(Set?.reward_type ?? eITEM_TYPE.NONE), itemId = Set?.reward_id ?? 0, itemCount = Set?.reward_count ?? 0 };

    /// <summary>The costume book's pages for a golfer. The golfer's own clothes come last.</summary>
    /// <param name="isDescending">Begins with the last set.</param>
    public static List<CostumeBookPage> GetPages(eCHAR_TYPE golfer, bool isDescending = false)
    {
        CCostumeData costumes = CCostumeData.Instance;
        IEnumerable<CostumeBookPage> singles = costumes.GetCostumeBookSingleList(golfer).Values
            .Select(static group =>
                new CostumeBookPage(group[0].set_name, GetItems(group.Select(static single => single.costume_id)), null));
        IEnumerable<CostumeBookPage> sets = costumes.GetCostumeBookSetList().Where(set => set.character == golfer)
            .OrderBy(set => isDescending ? -set.index : set.index)
            .Select(static set => new CostumeBookPage(set.set_name, GetItems(set.Parts), set));
        return [.. sets, .. singles];
    }

    static List<ItemData> GetItems(IEnumerable<int> ids) =>
        [.. ids.Select(Items.GetItem).OrderBy(static item => item.type == ITEM_TYPE.HAIR ? 0 : (int)item.type)];
}
