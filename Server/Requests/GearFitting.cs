namespace Plumefrolic.Server;

/// <summary>Fits gear to one golfer, who becomes the only one who can wear it.</summary>
sealed class GearFitting
{
    readonly Dictionary<(string Kind, int Rank, int Level), TableRow> steps = TableRow.Read("GEAR_FITTING_ENCHANT_TABLE")
        .ToDictionary(row => (row.Text("TYPE"), row.Int("RANK"), row.Int("FIT_LEVEL")));

    /// <summary>The possible random bonuses of a step, which are equally likely.</summary>
    readonly ILookup<(string Kind, int Rank, int Level), int> luckyBonuses = TableRow.Read("GEAR_FITTING_LUCKYSTAT_TABLE")
        .ToLookup(row => (row.Text("TYPE"), row.Int("RANK"), row.Int("FIT_LEVEL")), row => row.Int("STAT"));

    readonly TableRow limits = TableRow.Read("GEAR_DEFINE")[0];

    /// <summary>
    /// Adds a fitting step. Using up another piece of the same set gives the highest bonus. Without one, the step costs more money and the
    /// bonus is random.
    /// </summary>
    public void Fit(Player player, sGAME_REQ_GEAR_FITTING request, sGAME_ANS_GEAR_FITTING answer)
    {
        Account account = player.Account;
        Characters.RequireOwned(account, [(eCHAR_TYPE)request.fittingCharSlot]);
        GEARITEM gear = Gears.Find(account, request.fittingGearItem);
        if (!steps.TryGetValue((Goods.GetTableName(request.fittingGearItem.gearType), gear.itemRank, gear.fittingLevel + 1),
            out TableRow? step)
            || gear.fittingLevel >= limits.Int("GEAR_FITTING_LIMIT_LEVEL")) throw new Refusal(eNETWORK_ERROR_MSG.NERR_MAX_FITTING_LEVEL);
        if (gear.enchantCount < limits.Int("GEAR_FITTING_LIMIT_ENCHANT_LEVEL"))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_ENOUGH_ENCHANT_COUNT);
        if (gear.fittingLevel > 0 && gear.fittingCharSlot != request.fittingCharSlot)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_FITTING_GEAR);
        if (gear.fittingLevel == 0 && gear.equipCharSlot != SIZE_DEFINE.NOT_EQUIP)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_RELEASE_EQUIP_ITEM);

        bool hasPiece = request.selectGearItem is { itemUniqueId: > 0, gearType: not eGEAR_TYPE.NONE };
        if (hasPiece) UsePiece(account, gear, request.selectGearItem, answer.skillCardUniqueIds);
        answer.selectGearItem = request.selectGearItem;
        answer.paymentItems = Checkout.Pay(account, [.. Prices.Of(step, 2),
            .. hasPiece ? [] : (Payment[])[Prices.Of(step, "SELECT_COST_TYPE", "SELECT_COST_ID", "SELECT_COST_COUNT")]]);
        account.All<GEARITEM>().Change(gear.itemUniqueId, changed =>
        {
            (changed.fittingLevel, changed.fittingCharSlot) = ((byte)(changed.fittingLevel + 1), request.fittingCharSlot);
            answer.bestResult = AddStep(changed, changed.fittingLevel, hasPiece);
            GearStats.UpdateTotals(changed);
        });
        answer.fittingGear = gear;
    }

    void UsePiece(Account account, GEARITEM gear, GEAR_SIMPLE_INFO gearInfo, List<long> freedCards)
    {
        int setId = Goods.Gear(gear.itemId).Int("SET_GROUP_ID");
        GEARITEM piece = Gears.UseUp(account, gearInfo, freedCards);
        if (piece == gear || setId == 0 || Goods.Gear(piece.itemId).Int("SET_GROUP_ID") != setId
            || piece.itemRank < limits.Int("GEAR_FITTING_OPEN_GRADE"))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_SAME_GROUP_GEAR);
    }

    /// <returns>Whether the bonus is the highest possible one.</returns>
    bool AddStep(GEARITEM gear, int level, bool isBest)
    {
        (string, int, int) key = (Goods.GetTableName(Goods.GetKind(gear)), gear.itemRank, level);
        gear.abtFitting[(int)Enum.Parse<eABILITY_TYPE>(steps[key].Text("FIT_STAT_TYPE"))] += (short)steps[key].Int("FIT_STAT");
        int[] bonuses = [.. luckyBonuses[key]];
        int bonus = isBest ? bonuses.Max() : bonuses[Random.Shared.Next(bonuses.Length)];
        GearStats.AddRandomPoints(gear, gear.abtFitting, bonus);
        return bonus == bonuses.Max();
    }

    /// <summary>Draws the bonuses of all steps again, for any of the player's golfers.</summary>
    /// <returns>Whether all bonuses are the highest possible ones.</returns>
    public bool RedrawBonuses(GEARITEM gear, byte golfer)
    {
        gear.fittingCharSlot = golfer;
        gear.abtFitting = new short[gear.abtFitting.Length];
        bool areAllBest = true;
        for (int level = 1; level <= gear.fittingLevel; level++) areAllBest &= AddStep(gear, level, isBest: false);
        return areAllBest;
    }
}
