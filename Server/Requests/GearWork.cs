namespace Plumefrolic.Server;

/// <summary>Improves gear for money and items. A request is either completed or has no effect.</summary>
sealed class GearWork
{
    readonly Dictionary<(string Kind, int Rank, int Level), TableRow> levels = TableRow.Read("GEAR_ENCHANT_TABLE")
        .ToDictionary(row => (row.Text("TYPE"), row.Int("RANK"), row.Int("ENCHANT_LEVEL")));

    readonly Dictionary<(string Kind, int Rank), TableRow> ranks = TableRow.Read("GEAR_UPGRADE_TABLE")
        .ToDictionary(row => (row.Text("TYPE"), row.Int("RANK")));

    readonly HashSet<int> notUpgradable = [.. TableRow.Read("GEAR_UPGRADE_EXCEPT").Select(row => row.Int("ID"))];

    readonly Dictionary<(int Rank, int Level), TableRow> transferRows = TableRow.Read("GEAR_TRANSFER_TABLE")
        .ToDictionary(row => (row.Int("RANK"), row.Int("ENCHANT_LEVEL")));

    readonly int minTransferRank, maxTransferLevel;

    public GearWork()
    {
        TableRow limits = TableRow.Read("GEAR_DEFINE")[0];
        (minTransferRank, maxTransferLevel) = (limits.Int("GEAR_TRANSFER_OPEN_GRADE"), limits.Int("GEAR_TRANSFER_LIMIT_ENCHANT_LEVEL"));
    }

    /// <summary>Improves a piece by a level, which never fails.</summary>
    public void Improve(Player player, sGAME_REQ_GEAR_ENCHANT request, sGAME_ANS_GEAR_ENCHANT answer)
    {
        Account account = player.Account;
        GEARITEM gear = Gears.Find(account, request.gearItem);
        TableRow step = NextLevel(gear) ?? throw new Refusal(eNETWORK_ERROR_MSG.NERR_FULL_ENCHANT_ITEM);
        answer.paymentItems = Checkout.Pay(account, Prices.Of(step, 3));
        AddLevels(account, gear, step);
        account.ReportDeed(eMISSION_TYPE.GEAR, eMISSION_SUBTYPE.LVUP);
        (answer.enchantGearType, answer.enchantGear) = (request.gearItem.gearType, gear);
    }

    /// <summary>Adds levels for free, up to the maximum.</summary>
    public void AddLevels(Account account, GEARITEM gear, int count)
    {
        for (; count > 0 && NextLevel(gear) is { } step; count--) AddLevels(account, gear, step);
    }

    static void AddLevels(Account account, GEARITEM gear, TableRow step) => account.All<GEARITEM>().Change(gear.itemUniqueId, changed =>
    {
        changed.enchantCount++;
        GearStats.AddRandomPoints(changed, changed.abtEnchant, step.Int("ENCHANT_STAT"));
        GearStats.UpdateTotals(changed);
    });

    /// <summary>Null at the highest level.</summary>
    TableRow? NextLevel(GEARITEM gear) =>
        Goods.IsAtLastLevel(gear) ? null
            : levels.GetValueOrDefault((Goods.GetTableName(Goods.GetKind(gear)), gear.itemRank, gear.enchantCount + 1));

    /// <summary>Replaces a piece at its highest level by one of the next rank. Its card is moved to the new one.</summary>
    public void Upgrade(Player player, sGAME_REQ_GEAR_UPGRADE request, sGAME_ANS_GEAR_UPGRADE answer)
    {
        Account account = player.Account;
        GEARITEM gear = Gears.Find(account, request.gearItem);
        if (gear.isLock != 0) throw new Refusal(eNETWORK_ERROR_MSG.NERR_ITEM_LOCKED);
        if (!Goods.IsAtLastLevel(gear) || notUpgradable.Contains(gear.itemId) || Goods.NextRank(gear) is not [_, ..] results
            || !ranks.TryGetValue((Goods.GetTableName(request.gearItem.gearType), gear.itemRank), out TableRow? step)
            || step.Int("UPGRADE_OPEN") == 0)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_WRONG_UPGRADE_TRY);
        answer.paymentItems = Checkout.Pay(account, Prices.Of(step, 2));

        GEARITEM newGear = Goods.CreateGear(account.NextId(), results[Random.Shared.Next(results.Length)]);
        byte wearer = gear.equipCharSlot;
        Gears.PutOn(account, gear, SIZE_DEFINE.NOT_EQUIP);
        account.All<GEARITEM>().Put(newGear.itemUniqueId, newGear);
        Gears.PutOn(account, newGear, wearer);
        answer.skillCardUniqueId = GearCards.TakeOut(account, gear.itemUniqueId);
        if (answer.skillCardUniqueId != 0)
            account.All<SKILL_CARD>().Change(answer.skillCardUniqueId, card => card.equipGearUniqueId = newGear.itemUniqueId);
        account.All<GEARITEM>().Remove(gear.itemUniqueId);
        if (Enum.TryParse($"{(eITEM_RANK)newGear.itemRank}", out eMISSION_SUBTYPE rank)) account.ReportDeed(eMISSION_TYPE.GEAR_GET, rank);
        (answer.deletedGear, answer.resultGear) = (request.gearItem, newGear);
    }

    /// <summary>
    /// Transfers the levels, the bonus and the fitting of a piece to another one of the same kind and rank. The first piece is used up.
    /// </summary>
    public void Transfer(Player player, sGAME_REQ_GEAR_TRANSFER request, sGAME_ANS_GEAR_TRANSFER answer)
    {
        Account account = player.Account;
        GEARITEM gear = Gears.Find(account, request.targetGear), source = Gears.Find(account, request.materialGear);
        if (gear.equipCharSlot != SIZE_DEFINE.NOT_EQUIP) throw new Refusal(eNETWORK_ERROR_MSG.NERR_EQUIPPED_ITEM);
        if (gear == source || request.targetGear.gearType != request.materialGear.gearType || gear.itemRank != source.itemRank
            || gear.itemRank < minTransferRank || gear.enchantCount > maxTransferLevel || gear.enchantCount >= source.enchantCount
            || !transferRows.TryGetValue((source.itemRank, source.enchantCount), out TableRow? step))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_WRONG_TRANSFER_TRY);
        List<long> freedCards = [];
        Gears.UseUp(account, request.materialGear, freedCards);
        if (freedCards is [var card]) answer.skillCardUniqueId = card;
        answer.paymentItems = Checkout.Pay(account, Prices.Of(step, 2));
        account.All<GEARITEM>().Change(gear.itemUniqueId, changed =>
        {
            (changed.enchantCount, changed.fittingLevel, changed.fittingCharSlot) =
                (source.enchantCount, source.fittingLevel, source.fittingCharSlot);
            (changed.abtBonus, changed.abtEnchant, changed.abtFitting) = (source.abtBonus, source.abtEnchant, source.abtFitting);
            GearStats.UpdateTotals(changed);
        });
        (answer.deletedGear, answer.resultGear) = (request.materialGear, gear);
    }
}
