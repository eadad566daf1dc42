/*
 * Stores a player's chosen gear, golfer by golfer, as the entry for a season of clan wars, and
 * sends that entry back. Register accepts requests while the season is open, lets ReadGolfers
 * check and convert the choices, and saves the result in the account's WarGear. The season number
 * saved with it marks the player as registered, so a later request in that season gets the stored
 * entry and its own choices aren't read. GetInfo only reads the same WarGear.
 */
using static NetMessage.eNETWORK_ERROR_MSG;

namespace Plumefrolic.Server;

/// <summary>The registration for a season of clan wars. From then on, the registered gear is used in its state at that time.</summary>
sealed class WarEntries(TimeProvider clock)
{
    /// <summary>Registers a player. Further requests in the same season have no effect.</summary>
    public void Register(Player player, sGAME_REQ_CLUB_WAR_REGISTER request, sGAME_ANS_CLUB_WAR_REGISTER answer)
    {
        // Phase and season number come from one reading of the clock, so they belong together.
        if (WarSchedule.At(clock.Now) is not { SeasonPhase: eCLUB_WAR_SEASON_PERIOD.OPEN } status)
            throw new Refusal(NERR_CLUB_WAR_ROOM_OVER_PERIOD);
        Account account = player.Account;
        if (account.Get<WarGear>().Season != status.Info.season)
        {
            // Runs before the account is changed, so a Refusal leaves the previous registration as
            // it was.
            CLUB_WAR_REGISTERED[] golfers = ReadGolfers(account, request.charEquipGearInfos);
            account.Change<WarGear>(gear => (gear.Season, gear.Golfers) = (status.Info.season, golfers));
        }
        (answer.clubWarRegSeasonInfo, answer.clubWarRegCharInfo) = (status.Info, account.Get<WarGear>().Golfers);
    }

    public void GetInfo(Player player, sGAME_REQ_CLUB_WAR_REGISTERED_INFO request, sGAME_ANS_CLUB_WAR_REGISTERED_INFO answer)
    {
        // The stored season may be an earlier one, so its own schedule is sent, not the current
        // one.
        if (player.Account.Get<WarGear>() is { Season: > 0 } gear)
            (answer.clubWarRegSeasonInfo, answer.clubWarRegCharInfo) = (WarSchedule.GetInfo(gear.Season), gear.Golfers);
    }

    /// <exception cref="Refusal">The gear doesn't belong to the player, doesn't fit the golfer, or is used for two golfers.</exception>
    static CLUB_WAR_REGISTERED[] ReadGolfers(Account account, CLUB_WAR_CHAR_EQUIP_GEAR[] choices)
    {
        // Shared by all golfers, so a second use of a piece is refused even across golfers.
        var usedGear = new HashSet<long>();
        var golfers = new CLUB_WAR_REGISTERED[choices.Length];
        for (byte golfer = 0; golfer < choices.Length; golfer++)
        {
            // Indexed by gear type. Slots without a choice stay null.
            var pieces = new GEARITEM?[choices[golfer].gearsInfo.Length];
            foreach (CLUB_WAR_EQUIP_GEAR choice in choices[golfer].gearsInfo.Where(static choice => choice.itemUniqueId != 0))
            {
                var gearInfo = new GEAR_SIMPLE_INFO { gearType = (eGEAR_TYPE)choice.gearType, itemUniqueId = choice.itemUniqueId };
                GEARITEM gear = Gears.Find(account, gearInfo);
                // Gear worn by nobody or by this golfer passes. A piece worn by golfer 2 is
                // refused for golfer 0.
                if (gear.fittingCharSlot != SIZE_DEFINE.NOT_EQUIP && gear.fittingCharSlot != golfer)
                    throw new Refusal(NERR_ALREADY_FITTING_GEAR);
                if (!usedGear.Add(gear.itemUniqueId)) throw new Refusal(NERR_UNABLE_EQUIP_ITEM);
                pieces[choice.gearType] = gear;
            }
            // A golfer may have one special piece at most.
            if (pieces.Count(static gear => gear is not null && Goods.IsSpecial(gear)) > 1) throw new Refusal(NERR_UNABLE_EQUIP_ITEM);
            golfers[golfer] = GolferInfo.Describe((eCHAR_TYPE)golfer, pieces);
            golfers[golfer].specialGearGroupId = account.All<CHARACTER_INFO>()[golfer]?.specialGearGroupId ?? 0;
            foreach (GEARITEM gear in pieces.OfType<GEARITEM>()) AddCard(golfers[golfer], GearCards.FindIn(account, gear.itemUniqueId));
        }
        return golfers;
    }

    static void AddCard(CLUB_WAR_REGISTERED golfer, SKILL_CARD? card)
    {
        // Adds to the totals already in the entry. A negative kind means that the card has no stat
        // to add.
        if (card is not null && Goods.GetStatKind(card) is >= 0 and var stat) golfer.eqGearTotalAbt[stat] += (short)Goods.GetStat(card);
    }
}
