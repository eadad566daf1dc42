namespace Plumefrolic.Server;

/// <summary>Pays all rewards and purchases to players.</summary>
static class Grant
{
    const int StampsPerPurchase = 1;

    /// <returns>The payments for the game to show, each with the player's gain, not the new total.</returns>
    public static List<ITEM_INFO> Pay(Account account, params IEnumerable<Payment> payments) =>
        [.. payments.Where(payment => payment.Count > 0).SelectMany(payment => Pay(account, payment))];

    static IEnumerable<ITEM_INFO> Pay(Account account, Payment payment)
    {
        var item = new ITEM_INFO
        {
            itemType = (byte)payment.Kind,
            itemId = payment.ItemId,
            itemCount = payment.Count,
            equipCharSlot = SIZE_DEFINE.NOT_EQUIP,
        };
        if (payment.Kind == eITEM_TYPE.GEAR) return [.. Enumerable.Range(0, payment.Count).Select(_ => AddGear(account, payment.ItemId))];
        if (payment.Kind == eITEM_TYPE.SKILL_CARD)
            return [.. Enumerable.Range(0, payment.Count).Select(_ => AddCard(account, payment.ItemId))];
        if (payment.Kind == eITEM_TYPE.LUCKYBOX)
        {
            account.ReportDeed(eMISSION_TYPE.GACHA, eMISSION_SUBTYPE.PLAY, payment.Count);
            return [.. Enumerable.Range(0, payment.Count).SelectMany(_ => Pay(account, LuckyBoxes.Open(payment.ItemId)))];
        }
        if (payment.Kind == eITEM_TYPE.COSTUME) AddCostume(account, payment, item);
        else if (Wallet.Holds(payment.Kind)) AddMoney(account, payment);
        else item.itemUniqueId = AddToPile(account, payment);
        return [item];
    }

    /// <summary>Adds the stamps for a purchase, whatever was bought.</summary>
    /// <returns>The number of stamps.</returns>
    public static int AddStamps(Account account)
    {
        Pay(account, new Payment(eITEM_TYPE.MILEAGE, StampsPerPurchase));
        return StampsPerPurchase;
    }

    /// <summary>The same for a purchase whose answer has no field for stamps.</summary>
    public static void AddStamps(Player player)
    {
        AddStamps(player.Account);
        player.Tell(new sGAME_NOT_MONEY_UPDATE { moneyType = eITEM_TYPE.MILEAGE, moneyCount = player.Account.Money(eITEM_TYPE.MILEAGE) });
    }

    static void AddMoney(Account account, Payment payment) =>
        account.Change<Wallet>(wallet =>
            wallet.Amounts[payment.Kind] = Sum(account.Money(payment.Kind), payment.Count, SIZE_DEFINE.MAX_GOLD));

    static ITEM_INFO AddGear(Account account, int itemId)
    {
        GEARITEM gear = Goods.CreateGear(account.NextId(), itemId);
        account.All<GEARITEM>().Put(gear.itemUniqueId, gear);
        if (Enum.TryParse($"{(eITEM_RANK)gear.itemRank}", out eMISSION_SUBTYPE rank)) account.ReportDeed(eMISSION_TYPE.GEAR_GET, rank);
        return new ITEM_INFO
        {
            itemType = (byte)eITEM_TYPE.GEAR, subType = (byte)Goods.GetKind(gear), itemCount = 1, itemId = itemId,
            itemUniqueId = gear.itemUniqueId, itemRank = gear.itemRank, totalAbt = gear.totalAbt, abtBonus = gear.abtBonus,
            equipCharSlot = SIZE_DEFINE.NOT_EQUIP,
        };
    }

    static ITEM_INFO AddCard(Account account, int itemId)
    {
        SKILL_CARD card = Goods.CreateCard(account.NextId(), itemId);
        account.All<SKILL_CARD>().Put(card.itemUniqueId, card);
        return new ITEM_INFO
        {
            itemType = (byte)eITEM_TYPE.SKILL_CARD, itemCount = 1, itemId = itemId, itemUniqueId = card.itemUniqueId,
            itemRank = card.itemRank, enchantCount = card.itemLevel, equipCharSlot = SIZE_DEFINE.NOT_EQUIP,
        };
    }

    static void AddCostume(Account account, Payment payment, ITEM_INFO item)
    {
        COSTUME costume = Clothes.Add(account, payment.ItemId, payment.Count);
        account.ReportDeed(eMISSION_TYPE.CLOTH, eMISSION_SUBTYPE.GET, payment.Count);
        (item.itemUniqueId, item.subType, item.itemRank) = (costume.itemUniqueId, costume.costumeType, costume.costumeRank);
        item.equipCharSlot = costume.costumeEquipCharSlot;
    }

    static long AddToPile(Account account, Payment payment)
    {
        Pile pile = Find(account, payment.Kind, payment.ItemId)
            ?? new Pile { Id = account.NextId(), Kind = payment.Kind, ItemId = payment.ItemId };
        pile.Count = Sum(pile.Count, payment.Count, SIZE_DEFINE.MAX_OVERLAP_COUNT);
        account.All<Pile>().Put(pile.Id, pile);
        return pile.Id;
    }

    public static Pile? Find(Account account, eITEM_TYPE kind, int itemId) =>
        account.All<Pile>().FirstOrDefault(pile => pile.Kind == kind && pile.ItemId == itemId);

    /// <summary>Removes used items, but never more than there are.</summary>
    public static void Take(Account account, eITEM_TYPE kind, int itemId, int count)
    {
        if (Find(account, kind, itemId) is { } pile)
            account.All<Pile>().Change(pile.Id, used => used.Count -= Math.Clamp(count, 0, used.Count));
    }

    static int Sum(int owned, int gained, int max) => (int)Math.Min((long)owned + gained, max);
}
