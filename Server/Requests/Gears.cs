namespace Plumefrolic.Server;

/// <summary>The player's gear: who wears it, and taking it apart.</summary>
sealed class Gears
{
    readonly Dictionary<(string Kind, int Rank, int Enchant), TableRow> destroyRows = TableRow.Read("GEAR_DESTROY_TABLE")
        .ToDictionary(row => (row.Text("TYPE"), row.Int("RANK"), row.Int("ENCHANT_LEVEL")));

    /// <summary>The chance in percent that gear yields twice the parts.</summary>
    readonly int bonusRate = TableRow.Read("GEAR_DEFINE")[0].Int("GEAR_DESTROY_BONUS_RATE");

    readonly Dictionary<int, eITEM_RANK> sets = TableRow.Read("GEAR_SET_TABLE")
        .ToDictionary(row => row.Int("SET_GROUP_ID"), row => Enum.Parse<eITEM_RANK>(row.Text("SPECIAL_GEAR_RANK")));

    public void List(Player player, sGAME_REQ_GEARS_INFO request, sGAME_ANS_GEARS_INFO answer) =>
        answer.gearAllList.AddRange(player.Account.All<GEARITEM>().GroupBy(Goods.GetKind).Select(kind => kind.ToList()));

    /// <exception cref="Refusal">The player doesn't have this piece.</exception>
    public static GEARITEM Find(Account account, GEAR_SIMPLE_INFO gearInfo) => Find(account, gearInfo.itemUniqueId, gearInfo.gearType);

    /// <exception cref="Refusal">The player doesn't have this piece.</exception>
    static GEARITEM Find(Account account, long id, eGEAR_TYPE kind) =>
        account.All<GEARITEM>()[id] is { } gear && Goods.GetKind(gear) == kind ? gear
            : throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOTHING_ITEM);

    /// <summary>
    /// Puts on a piece, and returns the golfer's previous one to the bag. Any piece can complete a set that special gear then joins.
    /// </summary>
    public void Equip(Player player, sGAME_REQ_EQUIP_GEAR request, sGAME_ANS_EQUIP_GEAR answer)
    {
        Account account = player.Account;
        Characters.RequireOwned(account, [(eCHAR_TYPE)request.charSlot]);
        GEARITEM gear = Find(account, request.itemUniqueId, (eGEAR_TYPE)request.gearType);
        if (gear.fittingCharSlot != SIZE_DEFINE.NOT_EQUIP && gear.fittingCharSlot != request.charSlot)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_FITTING_GEAR);
        List<GEARITEM> worn = [.. account.All<GEARITEM>().Where(item => item.equipCharSlot == request.charSlot && item != gear)];
        GEARITEM? special = worn.Find(item => Goods.IsSpecial(item) && Goods.GetKind(item) != Goods.GetKind(gear));
        if (Goods.IsSpecial(gear)) special = special is null ? gear : throw new Refusal(eNETWORK_ERROR_MSG.NERR_UNABLE_EQUIP_ITEM);
        if (worn.Find(item => Goods.GetKind(item) == Goods.GetKind(gear)) is { } previous) PutOn(account, previous, SIZE_DEFINE.NOT_EQUIP);
        PutOn(account, gear, request.charSlot);
        int set = request.specialGearGroupId;
        if (set != 0 && (special is null || sets.GetValueOrDefault(set) != (eITEM_RANK)special.itemRank))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_SAME_GROUP_GEAR);
        if (set != 0) account.All<CHARACTER_INFO>().Change(request.charSlot, golfer => golfer.specialGearGroupId = set);
        (answer.charSlot, answer.gearType, answer.itemUniqueId) = (request.charSlot, request.gearType, request.itemUniqueId);
        answer.specialGearGroupId = account.All<CHARACTER_INFO>()[request.charSlot]!.specialGearGroupId;
    }

    /// <summary>When special gear is taken from a golfer, its chosen set is reset.</summary>
    public static void PutOn(Account account, GEARITEM gear, byte golfer)
    {
        if (Goods.IsSpecial(gear) && gear.equipCharSlot != SIZE_DEFINE.NOT_EQUIP)
            account.All<CHARACTER_INFO>().Change(gear.equipCharSlot, wearer => wearer.specialGearGroupId = 0);
        account.All<GEARITEM>().Change(gear.itemUniqueId, item => item.equipCharSlot = golfer);
    }

    public void Release(Player player, sGAME_REQ_RELEASE_GEAR request, sGAME_ANS_RELEASE_GEAR answer)
    {
        GEARITEM gear = Find(player.Account, request.itemUniqueId, (eGEAR_TYPE)request.gearType);
        if (gear.equipCharSlot != request.charSlot) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EQUIP_ITEM);
        PutOn(player.Account, gear, SIZE_DEFINE.NOT_EQUIP);
        (answer.charSlot, answer.gearType, answer.itemUniqueId) = (request.charSlot, request.gearType, request.itemUniqueId);
    }

    /// <summary>Takes gear apart, either all pieces of the request or none. Pieces that are worn or locked are refused.</summary>
    public void TakeApart(Player player, sGAME_REQ_GEAR_DESTROY request, sGAME_ANS_GEAR_DESTROY answer)
    {
        Account account = player.Account;
        Dictionary<(eITEM_TYPE Kind, int Id), int> gains = [], bonus = [];
        foreach (GEAR_SIMPLE_INFO gearInfo in request.gearItems)
        {
            GEARITEM gear = UseUp(account, gearInfo, answer.skillCardUniqueIds);
            if (!destroyRows.TryGetValue((Goods.GetTableName(gearInfo.gearType), gear.itemRank, gear.enchantCount), out TableRow? row))
                continue;
            for (int i = 1; i <= 2; i++)
            {
                (eITEM_TYPE, int) gain = (Enum.Parse<eITEM_TYPE>(row.Text($"RETURN_TYPE{i}")), row.Int($"RETURN_ID{i}"));
                gains[gain] = gains.GetValueOrDefault(gain) + row.Int($"RETURN_COUNT{i}");
            }
            if (Random.Shared.Next(100) >= bonusRate) continue;
            (eITEM_TYPE, int) part = (Enum.Parse<eITEM_TYPE>(row.Text("RETURN_TYPE1")), row.Int("RETURN_ID1"));
            bonus[part] = bonus.GetValueOrDefault(part) + row.Int("RETURN_COUNT1");
        }
        answer.gearItems = request.gearItems;
        answer.rewardItems = Pay(account, gains);
        answer.bonusRewardItems = Pay(account, bonus);
    }

    static List<ITEM_INFO> Pay(Account account, Dictionary<(eITEM_TYPE Kind, int Id), int> gains) =>
        Grant.Pay(account, gains.Select(static gain => new Payment(gain.Key.Kind, gain.Value, gain.Key.Id)));

    /// <summary>Removes a piece that is used up. It must not be worn or locked.</summary>
    /// <param name="freedCards">Gets the card from the piece. The player must have room for it.</param>
    public static GEARITEM UseUp(Account account, GEAR_SIMPLE_INFO gearInfo, List<long> freedCards) =>
        UseUp(account, Find(account, gearInfo), freedCards);

    public static GEARITEM UseUp(Account account, GEARITEM gear, List<long> freedCards)
    {
        if (gear.equipCharSlot != SIZE_DEFINE.NOT_EQUIP) throw new Refusal(eNETWORK_ERROR_MSG.NERR_EQUIPPED_ITEM);
        if (gear.isLock != 0) throw new Refusal(eNETWORK_ERROR_MSG.NERR_ITEM_LOCKED);
        if (GearCards.TakeOut(account, gear.itemUniqueId) is not 0 and var card)
        {
            GearCards.RequireRoom(account);
            freedCards.Add(card);
        }
        account.All<GEARITEM>().Remove(gear.itemUniqueId);
        return gear;
    }

    public void BuySlots(Player player, sGAME_REQ_GEAR_SLOT_INCREMENT request, sGAME_ANS_GEAR_SLOT_INCREMENT answer)
    {
        GearCapacity.BuySlots(player.Account);
        answer.gearSlotTableId = player.Account.Profile.GearSlots;
    }

    public void Lock(Player player, sGAME_REQ_ITEM_LOCK request, sGAME_ANS_ITEM_LOCK answer)
    {
        if ((eITEM_TYPE)request.itemType != eITEM_TYPE.GEAR) throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_ITEM);
        player.Account.All<GEARITEM>().Change(request.itemUniqueID, gear => gear.isLock = request.isLock == 0 ? (byte)0 : (byte)1);
    }
}
