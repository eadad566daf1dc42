namespace Q4;

/// <content>Gear, and everything that is owned in piles.</content>
public sealed partial class InventoryManager
{
    readonly Dictionary<long, GEARITEM> gears = [];
    readonly Dictionary<long, SKILL_CARD> skillCards = [];

    /// <summary>What the server hasn't heard of yet, with how many were used.</summary>
    readonly List<SPEND_ITEM> spent = [];

    readonly Dictionary<(eITEM_TYPE Kind, int ItemId), (long UniqueId, int Count)> piles = [];

    /// <summary>Another player logs in.</summary>
    public void ResetMemoryData()
    {
        costumes.Clear();
        gears.Clear();
        skillCards.Clear();
        piles.Clear();
        spent.Clear();
    }

    public void SetServerGearItem(GEARITEM gear) => gears[gear.itemUniqueId] = gear;

    public void SetServerSkillCard(SKILL_CARD card) => skillCards[card.itemUniqueId] = card;

    public void SetServerSpendItem(SPEND_ITEM item) => SetCount(eITEM_TYPE.SPEND, item.spendId, item.itemUniqueId, item.spendCnt);

    public void SetServerTicket(TICKET_INFO ticket) => SetCount(eITEM_TYPE.TICKET, ticket.itemId, ticket.itemUniqueId, ticket.itemCount);

    public void SetServerGearPiece(GEAR_PIECE piece) => SetCount(eITEM_TYPE.GEAR_PIECE, piece.itemId, piece.itemUniqueId, piece.itemCnt);

    public void SetServerGearScroll(GEAR_SCROLL_INFO scroll) => SetCount(eITEM_TYPE.GEAR_SCROLL, scroll.scrollID, scroll.scrollUniqueID, scroll.scrollCount);

    /// <summary>A pile that is used up is gone.</summary>
    void SetCount(eITEM_TYPE kind, int itemId, long uniqueId, int count)
    {
        if (count > 0) piles[(kind, itemId)] = (uniqueId, count);
        else piles.Remove((kind, itemId));
    }

    public int GetCount(eITEM_TYPE kind, int itemId) => piles.GetValueOrDefault((kind, itemId)).Count;

    public int GetTicketCount(int itemId) => GetCount(eITEM_TYPE.TICKET, itemId);

    /// <summary>Takes over what the server has paid.</summary>
    public void AddReward(ITEM_INFO item)
    {
        var kind = (eITEM_TYPE)item.itemType;
        SetCount(kind, item.itemId, item.itemUniqueId, GetCount(kind, item.itemId) + item.itemCount);
    }

    /// <summary>A round goes on without the server, which is told at its end.</summary>
    public IReadOnlyList<SPEND_ITEM> Spent => spent;

    public void UseSpendItem(int itemId)
    {
        (long uniqueId, int count) = piles.GetValueOrDefault((eITEM_TYPE.SPEND, itemId));
        if (count == 0) return;
        SetCount(eITEM_TYPE.SPEND, itemId, uniqueId, count - 1);
        if (spent.Find(item => item.spendId == itemId) is { } known) known.spendCnt++;
        else spent.Add(new SPEND_ITEM { itemUniqueId = uniqueId, spendId = itemId, spendCnt = 1 });
    }

    public void ForgetSpent() => spent.Clear();
}
