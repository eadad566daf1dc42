using static NetMessage.eNETWORK_ERROR_MSG;

namespace Plumefrolic.Server;

/// <summary>The registration for a season of clan wars. From then on, the registered gear is used in its state at that time.</summary>
sealed class WarEntries(TimeProvider clock)
{
    /// <summary>Registers a player. Further requests in the same season have no effect.</summary>
    public void Register(Player player, sGAME_REQ_CLUB_WAR_REGISTER request, sGAME_ANS_CLUB_WAR_REGISTER answer)
    {
        if (WarSchedule.At(clock.Now) is not { SeasonPhase: eCLUB_WAR_SEASON_PERIOD.OPEN } now)
            throw new Refusal(NERR_CLUB_WAR_ROOM_OVER_PERIOD);
        Account account = player.Account;
        if (account.The<WarGear>().Season != now.Info.season)
        {
            CLUB_WAR_REGISTERED[] golfers = Read(account, request.charEquipGearInfos);
            account.Change<WarGear>(gear => (gear.Season, gear.Golfers) = (now.Info.season, golfers));
        }
        (answer.clubWarRegSeasonInfo, answer.clubWarRegCharInfo) = (now.Info, account.The<WarGear>().Golfers);
    }

    public void Tell(Player player, sGAME_REQ_CLUB_WAR_REGISTERED_INFO request, sGAME_ANS_CLUB_WAR_REGISTERED_INFO answer)
    {
        if (player.Account.The<WarGear>() is { Season: > 0 } gear)
            (answer.clubWarRegSeasonInfo, answer.clubWarRegCharInfo) = (WarSchedule.InfoOf(gear.Season), gear.Golfers);
    }

    /// <exception cref="Refusal">The gear doesn't belong to the player, doesn't fit the golfer, or is used for two golfers.</exception>
    static CLUB_WAR_REGISTERED[] Read(Account account, CLUB_WAR_CHAR_EQUIP_GEAR[] lists)
    {
        var usedGear = new HashSet<long>();
        var golfers = new CLUB_WAR_REGISTERED[lists.Length];
        for (byte golfer = 0; golfer < lists.Length; golfer++)
        {
            var pieces = new GEARITEM?[lists[golfer].gearsInfo.Length];
            foreach (CLUB_WAR_EQUIP_GEAR choice in lists[golfer].gearsInfo.Where(static choice => choice.itemUniqueId != 0))
            {
                GEARITEM gear =
                    Gears.Find(account,
                        new GEAR_SIMPLE_INFO { gearType = (eGEAR_TYPE)choice.gearType, itemUniqueId = choice.itemUniqueId });
                if (gear.fittingCharSlot != SIZE_DEFINE.NOT_EQUIP && gear.fittingCharSlot != golfer)
                    throw new Refusal(NERR_ALREADY_FITTING_GEAR);
                if (!usedGear.Add(gear.itemUniqueId)) throw new Refusal(NERR_UNABLE_EQUIP_ITEM);
                pieces[choice.gearType] = gear;
            }
            if (pieces.Count(static gear => gear is not null && Goods.IsSpecial(gear)) > 1) throw new Refusal(NERR_UNABLE_EQUIP_ITEM);
            golfers[golfer] = GolferCard.Describe((eCHAR_TYPE)golfer, pieces);
            golfers[golfer].specialGearGroupId = account.All<CHARACTER_INFO>()[golfer]?.specialGearGroupId ?? 0;
            foreach (GEARITEM gear in pieces.OfType<GEARITEM>()) AddCard(golfers[golfer], GearCards.FindIn(account, gear.itemUniqueId));
        }
        return golfers;
    }

    static void AddCard(CLUB_WAR_REGISTERED golfer, SKILL_CARD? card)
    {
        if (card is not null && Goods.StatKindOf(card) is >= 0 and var stat) golfer.eqGearTotalAbt[stat] += (short)Goods.StatOf(card);
    }
}
