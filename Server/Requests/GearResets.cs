namespace Plumefrolic.Server;

/// <summary>Tickets that remove a part of a piece's stats, or draw it again.</summary>
sealed class GearResets(GearFitting fitting)
{
    /// <summary>From this rank on, gear has other random parts besides its levels.</summary>
    const eITEM_RANK HighRank = eITEM_RANK.LEGENDARY;

    readonly Dictionary<string, int> tickets = TableRow.Read("TICKET_TABLE").GroupBy(row => row.Text("CONTENT"))
        .ToDictionary(group => group.Key, group => group.First().Int("ID"));

    public void DrawBonus(Player player, sGAME_REQ_GEAR_GRADE_BONUS_RESET request, sGAME_ANS_GEAR_GRADE_BONUS_RESET answer)
    {
        answer.resultGear =
            ChangeGear(player.Account, request.targetGear, static gear => IsHigh(gear),
                static gear => Goods.DrawBonus(gear, Random.Shared));
        (answer.ticketItemUniqueId, answer.remainTicketCount) = TakeTicket(player.Account, eTICKET_TYPE.GEAR_GRADE_BONUS_RESET);
    }

    public void RedistributeLevels(Player player, sGAME_REQ_GEAR_ENCHANT_REDIST request, sGAME_ANS_GEAR_ENCHANT_REDIST answer)
    {
        answer.resultGear = ChangeGear(player.Account, request.targetGear, static gear => IsHigh(gear) && gear.enchantCount > 0,
            static gear =>
        {
            int points = gear.abtEnchant.Sum(static stat => stat);
            gear.abtEnchant = new short[gear.abtEnchant.Length];
            GearStats.AddRandomPoints(gear, gear.abtEnchant, points);
        });
        (answer.ticketItemUniqueId, answer.remainTicketCount) = TakeTicket(player.Account, eTICKET_TYPE.GEAR_ENCHANT_REDIST);
    }

    public void UndoLevels(Player player, sGAME_REQ_GEAR_ENCHANT_INIT request, sGAME_ANS_GEAR_ENCHANT_INIT answer)
    {
        answer.resultGear = ChangeGear(player.Account, request.targetGear, static gear => gear.enchantCount > 0,
            static gear => (gear.enchantCount, gear.abtEnchant) = (0, new short[gear.abtEnchant.Length]));
        (answer.ticketItemUniqueId, answer.remainTicketCount) = TakeTicket(player.Account, eTICKET_TYPE.GEAR_ENCHANT_INIT);
    }

    public void UndoFitting(Player player, sGAME_REQ_GEAR_FITTING_INIT request, sGAME_ANS_GEAR_FITTING_INIT answer)
    {
        answer.resultGear = ChangeGear(player.Account, request.targetGear, static gear => IsHigh(gear) && gear.fittingLevel > 0,
            static gear => (gear.fittingLevel, gear.fittingCharSlot, gear.abtFitting) =
                (0, SIZE_DEFINE.NOT_EQUIP, new short[gear.abtFitting.Length]));
        (answer.ticketItemUniqueId, answer.remainTicketCount) = TakeTicket(player.Account, eTICKET_TYPE.GEAR_FITTING_INIT);
    }

    public void DrawFitting(Player player, sGAME_REQ_GEAR_FITTING_RESET request, sGAME_ANS_GEAR_FITTING_RESET answer)
    {
        Characters.RequireOwned(player.Account, [request.fittingCharSlot]);
        answer.resultGear = ChangeGear(player.Account, request.targetGear,
            static gear => IsHigh(gear) && gear.fittingLevel > 0 && gear.equipCharSlot == SIZE_DEFINE.NOT_EQUIP,
            gear => answer.bestResult = fitting.RedrawBonuses(gear, (byte)request.fittingCharSlot));
        (answer.ticketItemUniqueId, answer.remainTicketCount) = TakeTicket(player.Account, eTICKET_TYPE.GEAR_FITTING_RESET);
    }

    static bool IsHigh(GEARITEM gear) => gear.itemRank >= (byte)HighRank;

    static GEARITEM ChangeGear(Account account, GEAR_SIMPLE_INFO gearInfo, Predicate<GEARITEM> canChange, Action<GEARITEM> change)
    {
        GEARITEM gear = Gears.Find(account, gearInfo);
        if (gear.isLock != 0) throw new Refusal(eNETWORK_ERROR_MSG.NERR_ITEM_LOCKED);
        if (!canChange(gear)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_ITEM);
        account.All<GEARITEM>().Change(gear.itemUniqueId, changed =>
        {
            change(changed);
            GearStats.UpdateTotals(changed);
        });
        return gear;
    }

    /// <returns>The stack of tickets, and the number left in it.</returns>
    (long Pile, int Left) TakeTicket(Account account, eTICKET_TYPE ticketType)
    {
        Pile pile = Checkout.Take(account, new Payment(eITEM_TYPE.TICKET, 1, tickets[$"{ticketType}"]));
        return (pile.Id, pile.Count);
    }
}
