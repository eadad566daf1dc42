namespace Plumefrolic.Server;

/// <summary>
/// The data with which other games show a player's golfer and simulate the strokes. It comes from the player's account, never from the
/// player's game.
/// </summary>
static class GolferInfo
{
    /// <summary>The names of the gear that a golfer uses by default, in the order of <see cref="eGEAR_TYPE"/>.</summary>
    static readonly string[] DefaultGear = ["WOOD", "IRON", "WEDGE", "PUTTER", "COVER", "BAG", "BALL"];

    static readonly Dictionary<string, TableRow> Golfers = TableRow.Read("CHARACTER_SLOT_TABLE")
        .ToDictionary(static row => row.Text("IDX"));

    /// <param name="now">Determines which meals are still active.</param>
    public static JOIN_INFO CreateJoinInfo(Account account, eMULTI_GAME_MODE mode, DateTime now)
    {
        sCACHE_MATCH_INFO matchInfo = account.Get<MatchStanding>().Info;
        var info = new JOIN_INFO
        {
            userVexaKey = account.Key, deckInfos = [CreateDeck(account, mode)], grade = matchInfo.grade,
            matchLadderPoint = matchInfo.ladderPoint,
        };
        info.teamName.Put(account.Profile.TeamName);
        foreach (BuffSimpleInfo meal in Meals.ActiveBuffsOf(account, now).Take(info.buffInfos.Length))
            info.buffInfos[info.buffCount++] = meal;
        return info;
    }

    /// <summary>Friendly rounds of several players and clan wars have their own decks. All other modes use the one for matches.</summary>
    static eCHAR_DECK_TYPE DeckTypeFor(eMULTI_GAME_MODE mode) => mode switch
    {
        eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY => eCHAR_DECK_TYPE.FRIENDLY_MATCH,
        eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB => eCHAR_DECK_TYPE.CLUB_MATCH,
        _ => eCHAR_DECK_TYPE.MATCH,
    };

    /// <summary>The first golfer of the deck, or the leader if none was chosen.</summary>
    public static PLAY_DECK_INFO CreateDeck(Account account, eMULTI_GAME_MODE mode)
    {
        byte golfer = account.All<CHAR_DECK_PACKET>()[(long)DeckTypeFor(mode)]?.deckInfo[0] ?? (byte)account.Profile.Leader;
        return CreateDeck(account, golfer, mode == eMULTI_GAME_MODE.MULTI_GAME_MODE_CLUB ? account.Get<WarGear>().Of(golfer) : null);
    }

    /// <param name="registered">The gear that is registered for the clan war; null for the gear that the golfer wears.</param>
    public static PLAY_DECK_INFO CreateDeck(Account account, byte golfer, CLUB_WAR_REGISTERED? registered = null)
    {
        CHARACTER_INFO character = account.All<CHARACTER_INFO>()[golfer]
            ?? throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_DECK_CHAR_TYPE);
        var deck = new PLAY_DECK_INFO
        {
            charType = (eCHAR_TYPE)golfer, level = character.level, costumeBookLevel = character.costumeBookLevel,
        };
        CLUB_WAR_REGISTERED gear = registered ?? DescribeWornGear(account, character);
        (deck.eqGearsInfo, deck.eqGearTotalAbt, deck.specialGearGroupId) =
            (gear.eqGearsInfo, [.. gear.eqGearTotalAbt], gear.specialGearGroupId);
        foreach (COSTUME costume in account.All<COSTUME>().Where(costume => costume.costumeEquipCharSlot == golfer))
            (deck.costume[costume.costumeType], deck.costumeRank[costume.costumeType]) = (costume.costumeId, costume.costumeRank);
        AddCards(deck, account, golfer, isListed: registered is not null);
        int index = 0;
        foreach (CHARACTER_SKILL_INFO skill in account.All<CHARACTER_SKILL_INFO>()
            .Where(skill => skill.charIndex == golfer).Take(deck.charSkill.Length))
            deck.charSkill[index++] = skill;
        AddCaddie(deck, account, golfer);
        return deck;
    }

    public static CLUB_WAR_REGISTERED DescribeWornGear(Account account, CHARACTER_INFO golfer)
    {
        ILookup<eGEAR_TYPE, GEARITEM> worn = account.All<GEARITEM>()
            .Where(gear => gear.equipCharSlot == golfer.slotIndex).ToLookup(Goods.GetKind);
        CLUB_WAR_REGISTERED gear =
            Describe((eCHAR_TYPE)golfer.slotIndex,
                [.. Enumerable.Range(0, DefaultGear.Length).Select(kind => worn[(eGEAR_TYPE)kind].FirstOrDefault())]);
        gear.specialGearGroupId = golfer.specialGearGroupId;
        return gear;
    }

    /// <summary>A golfer's seven pieces of gear and their total stats, in the order of <see cref="eGEAR_TYPE"/>.</summary>
    public static CLUB_WAR_REGISTERED Describe(eCHAR_TYPE golfer, IReadOnlyList<GEARITEM?> pieces)
    {
        var info = new CLUB_WAR_REGISTERED();
        for (int kind = 0; kind < DefaultGear.Length; kind++)
        {
            GEARITEM? gear = pieces[kind];
            info.eqGearsInfo[kind] = new PLAY_DECK_EQUIP_GEAR_INFO
            {
                gearType = (eGEAR_TYPE)kind, itemId = gear?.itemId ?? 0, enchantCount = gear?.enchantCount ?? 0
            };
            short[] stats = gear?.totalAbt ?? DefaultGearStats(golfer, kind);
            for (int stat = 0; stat < stats.Length; stat++) info.eqGearTotalAbt[stat] += stats[stat];
        }
        return info;
    }

    /// <summary>The stats of a golfer's default gear of one kind.</summary>
    public static short[] DefaultGearStats(eCHAR_TYPE golfer, int kind) =>
        Goods.GetStats(Golfers[$"{golfer}"].Int($"DEFAULT_GEAR_{DefaultGear[kind]}_IDX"));

    /// <param name="isListed">Whether the golfer plays with gear that is registered for a clan war. Its totals include the points of its
    /// cards, which the game that reads the deck adds again, so they are subtracted here.</param>
    static void AddCards(PLAY_DECK_INFO deck, Account account, byte golfer, bool isListed)
    {
        foreach (GEARITEM gear in account.All<GEARITEM>().Where(gear => gear.equipCharSlot == golfer))
        {
            if (GearCards.FindIn(account, gear.itemUniqueId) is not { } card) continue;
            (deck.eqSkillCardId[(int)Goods.GetKind(gear)], deck.eqSkillCardLevel[(int)Goods.GetKind(gear)]) =
                (Goods.GetLevels(card), card.itemLevel);
            if (isListed && Goods.GetStatKind(card) is >= 0 and var stat) deck.eqGearTotalAbt[stat] -= (short)Goods.GetStat(card);
        }
    }

    static void AddCaddie(PLAY_DECK_INFO deck, Account account, byte golfer)
    {
        deck.caddie = eCADDIE_TYPE.NONE;
        if (account.All<CADDIE_INFO>().FirstOrDefault(caddie => caddie.equipCharSlot == golfer) is not { } caddie) return;
        (deck.caddie, deck.caddieAbt, deck.caddieSkill) = ((eCADDIE_TYPE)caddie.slotIndex, caddie.abt, caddie.skill);
        foreach (CADDIE_COSTUME costume in account.All<CADDIE_COSTUME>()
            .Where(costume => costume.costumeEquipCaddieSlot == caddie.slotIndex))
            deck.caddieCostume[costume.costumeType] = costume.costumeId;
    }
}
