namespace Plumefrolic;

/// <summary>Pieces that belong together in the book.</summary>
/// <param name="Set">Null for what a golfer has of its own, which has no prize.</param>
public sealed record CostumeBookPage(string Name, IReadOnlyList<ItemData> Pieces, CostumeBookSet? Set)
{
    /// <summary>As of when the page was opened; each change opens the book anew.</summary>
    public int Collected { get; } = Pieces.Count(static item => CCostumeData.Instance.IsCompleteItem(item.table_idx));

    public COSTUME_BOOK_SLOT_BTN_STATE State => Set is null ? COSTUME_BOOK_SLOT_BTN_STATE.NOT_READY_REWARD
        : CCostumeData.Instance.IsCompleteBook(Set.group_id) ? COSTUME_BOOK_SLOT_BTN_STATE.REWARD_FINISH
        : Collected == Pieces.Count ? COSTUME_BOOK_SLOT_BTN_STATE.READY_REWARD : COSTUME_BOOK_SLOT_BTN_STATE.NOT_READY_REWARD;

    /// <summary>What a set brings when it is complete.</summary>
    public ITEM_INFO Prize =>
        new() { itemType = (byte)(Set?.reward_type ?? eITEM_TYPE.NONE), itemId = Set?.reward_id ?? 0, itemCount = Set?.reward_count ?? 0 };

    /// <summary>Everything that there is for a golfer. What it has of its own comes last.</summary>
    /// <param name="lastFirst">Begins with the last set.</param>
    public static List<CostumeBookPage> Of(eCHAR_TYPE golfer, bool lastFirst = false)
    {
        CCostumeData costumes = CCostumeData.Instance;
        IEnumerable<CostumeBookPage> singles = costumes.GetCostumeBookSingleList(golfer).Values
            .Select(static group =>
                new CostumeBookPage(group[0].set_name, ItemsOf(group.Select(static single => single.costume_id)), null));
        IEnumerable<CostumeBookPage> sets = costumes.GetCostumeBookSetList().Where(set => set.character == golfer)
            .OrderBy(set => lastFirst ? -set.index : set.index)
            .Select(static set => new CostumeBookPage(set.set_name, ItemsOf(set.Parts), set));
        return [.. sets, .. singles];
    }

    static List<ItemData> ItemsOf(IEnumerable<int> ids) =>
        [.. ids.Select(Items.GetItem).OrderBy(static item => item.type == ITEM_TYPE.HAIR ? 0 : (int)item.type)];
}
