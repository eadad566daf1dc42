namespace Plumefrolic.Server;

/// <summary>
/// The golfers' emoticons. Some are free, and the others are bought. Golfers have slots for them, which are unlocked by level or money.
/// </summary>
sealed class Emoticons
{
    readonly Dictionary<int, TableRow> all = TableRow.Read("EMOTICON_TABLE").ToDictionary(static row => row.Int("ID"));
    readonly Dictionary<int, TableRow> slots = TableRow.Read("EMOTICON_SLOT_OPEN_TABLE").ToDictionary(static row => row.Int("SLOT_INDEX"));

    /// <summary>The first slots are open and filled from the start.</summary>
    readonly EMOTICON_SLOT_INFO[] defaultSlots;

    public Emoticons() => defaultSlots = [.. slots.Values.Where(static row => row.Int("DEFAULT_EMOTICON") != 0)
        .Select(static row => new EMOTICON_SLOT_INFO { slotIndex = row.Int("SLOT_INDEX"), equipEmoticon = row.Int("DEFAULT_EMOTICON") })];

    public void List(Player player, sGAME_REQ_EMOTICON_INFO request, sGAME_ANS_EMOTICON_INFO answer)
    {
        answer.emoticonInfos.AddRange(all.Keys.Where(id => Has(player.Account, id)));
        RecordSet<EMOTICON_SLOT_INFO> ownSlots = player.Account.All<EMOTICON_SLOT_INFO>();
        answer.emoticonSlotInfos.AddRange(ownSlots.Concat(defaultSlots.Where(slot => ownSlots[slot.slotIndex] is null)));
    }

    bool Has(Account account, int id) => all.TryGetValue(id, out TableRow? row)
        && (row.Int("SELL_CP") == 0 || Grant.Find(account, eITEM_TYPE.EMOTICON, id) is { Count: > 0 });

    /// <summary>
    /// Refuses emoticons that the player already has, because the shop also sells those that can be made in the workshop.
    /// </summary>
    public static void RequireNew(Account account, Payment goods)
    {
        if (goods.Kind == eITEM_TYPE.EMOTICON && Grant.Find(account, goods.Kind, goods.ItemId) is { Count: > 0 })
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BUY_REPURCHASE);
    }

    EMOTICON_SLOT_INFO? Find(Account account, int slot) =>
        account.All<EMOTICON_SLOT_INFO>()[slot] ?? Array.Find(defaultSlots, openSlot => openSlot.slotIndex == slot);

    /// <summary>Opens a slot. If it is already open, this is free, because the game may have lost the first answer.</summary>
    public void Open(Player player, sGAME_REQ_EMOTICON_SLOT_OPEN request, sGAME_ANS_EMOTICON_SLOT_OPEN answer)
    {
        Account account = player.Account;
        if (!slots.TryGetValue(request.slotIndex, out TableRow? row)
            || account.All<CHARACTER_INFO>()[(long)Enum.Parse<eCHAR_TYPE>(row.Text("SLOT_CHARACTER"))] is not { } golfer)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        answer.paymentType = Enum.Parse<eITEM_TYPE>(row.Text("SELL_TYPE"));
        if (Find(account, request.slotIndex) is { } openSlot)
        {
            answer.openSlotInfo = openSlot;
            return;
        }
        if (golfer.level < row.Int("OPEN_LEVEL")) Checkout.Take(account, answer.paymentType, answer.payment = row.Int("NCOUNT"));
        answer.openSlotInfo = new EMOTICON_SLOT_INFO { slotIndex = request.slotIndex };
        account.All<EMOTICON_SLOT_INFO>().Put(request.slotIndex, answer.openSlotInfo);
    }

    public void Equip(Player player, sGAME_REQ_EMOTICON_EQUIP request, sGAME_ANS_EMOTICON_EQUIP answer)
    {
        Account account = player.Account;
        EMOTICON_SLOT_INFO slot = request.equipEmoticon;
        if (Find(account, slot.slotIndex) is null || slot.equipEmoticon != 0 && !(Has(account, slot.equipEmoticon) && Fits(slot)))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        account.All<EMOTICON_SLOT_INFO>().Put(slot.slotIndex, slot);
        answer.equipEmoticon = slot;
    }

    bool Fits(EMOTICON_SLOT_INFO slot) => (slots[slot.slotIndex], all[slot.equipEmoticon]) is var (slotRow, emoticon)
        && slotRow.Text("SLOT_TYPE") == emoticon.Text("TYPE")
        && (emoticon.Text("CHARACTER_LIMIT") == nameof(eCHAR_TYPE.ALL)
            || emoticon.Text("CHARACTER_LIMIT") == slotRow.Text("SLOT_CHARACTER"));
}
