namespace Plumefrolic.Server;

/// <summary>
/// The web page with the clothes and gear of a golfer, piece by piece. Arrays of numbers are written as objects, with the index as key.
/// </summary>
static class GolferPage
{
    /// <summary>In the order of <see cref="eGEAR_TYPE"/>.</summary>
    static readonly string[] GearSlots = ["Wood", "Iron", "Wedge", "Putter", "ClubCover", "ClubBag", "GolfBall"];

    /// <summary>In the order of <see cref="eCOSTUME_TYPE"/>.</summary>
    static readonly string[] CostumeSlots = ["Clothes", "Hair", "Face", "Bag"];

    /// <summary>In the order of <see cref="eCADDIE_COSTUME"/>.</summary>
    static readonly string[] CaddieSlots = ["Head", "Body", "Bag"];

    /// <summary>The five stats, the card's id, and its level.</summary>
    const int CardValues = 7;

    /// <returns>An empty object for a golfer whom the player doesn't have.</returns>
    public static string Of(Account account, int golfer)
    {
        var page = new Dictionary<string, object>();
        if (account.All<CHARACTER_INFO>()[golfer] is not { } character) return RecordJson.Write(page);
        page["level"] = character.level;
        page["specialGearGroupId"] = character.specialGearGroupId;
        page["equipPride"] = Prides.GetTrophy(account, (eCHAR_TYPE)golfer);
        page["teamLeader"] = (int)account.Profile.Leader;
        page["equipCharSkillAbilityIds"] = $"[{string.Join(',', LearnedBy(account, character))}]";
        for (int kind = 0; kind < GearSlots.Length; kind++)
            page[$"equip{GearSlots[kind]}TotalAbt"] = ToIndexedObject(GolferInfo.DefaultGearStats((eCHAR_TYPE)golfer, kind));
        foreach (GEARITEM gear in account.All<GEARITEM>().Where(gear => gear.equipCharSlot == golfer)) Add(page, account, gear);
        foreach (COSTUME costume in account.All<COSTUME>().Where(costume => costume.costumeEquipCharSlot == golfer))
            page[$"equipCostume{CostumeSlots[costume.costumeType]}"] = ToIndexedObject([costume.costumeId, (int)costume.costumeRank]);
        CADDIE_INFO? caddie = account.All<CADDIE_INFO>().FirstOrDefault(caddie => caddie.equipCharSlot == golfer);
        page["equipCaddie"] = caddie?.slotIndex ?? SIZE_DEFINE.NOT_EQUIP;
        int[] golferBonuses = StatBonuses.Of(account, character);
        page["otherAbt"] = ToIndexedObject(golferBonuses);
        if (caddie is null) return RecordJson.Write(page);
        int[] caddieBonuses = StatBonuses.Of(caddie);
        page["otherAbt"] = ToIndexedObject(golferBonuses.Zip(caddieBonuses,
            static (golferBonus, caddieBonus) => golferBonus + caddieBonus).ToArray());
        page["caddieAbt"] = ToIndexedObject(caddieBonuses);
        foreach (CADDIE_COSTUME costume in account.All<CADDIE_COSTUME>()
            .Where(costume => costume.costumeEquipCaddieSlot == caddie.slotIndex))
            page[$"equipCaddieCostume{CaddieSlots[costume.costumeType]}"] = costume.costumeId;
        return RecordJson.Write(page);
    }

    /// <summary>House players never train, but have all passive skills that are open at their golfers' levels.</summary>
    static IEnumerable<long> LearnedBy(Account account, CHARACTER_INFO golfer) => HousePlayers.Find(account.Key) is null
        ? Abilities.LearnedBy(account, golfer.slotIndex)
        : Training.Skills.Values.Where(skill => skill.Golfer == golfer.slotIndex && skill.Points == eCHAR_POINT.PASSIVE_SKILL
            && skill.OpenLevel <= golfer.level)
            .Select(static skill => skill.Id);

    static void Add(Dictionary<string, object> page, Account account, GEARITEM gear)
    {
        string slot = $"equip{GearSlots[(int)Goods.GetKind(gear)]}";
        page[$"{slot}ItemId"] = gear.itemId;
        page[$"{slot}Enchant"] = gear.enchantCount;
        page[$"{slot}FittingLevel"] = (int)gear.fittingLevel;
        page[$"{slot}TotalAbt"] = ToIndexedObject(gear.totalAbt);
        page[$"{slot}AbtBonus"] = ToIndexedObject(gear.abtBonus);
        page[$"{slot}AbtEnchant"] = ToIndexedObject(gear.abtEnchant);
        page[$"{slot}AbtFitting"] = ToIndexedObject(gear.abtFitting);
        if (GearCards.FindIn(account, gear.itemUniqueId) is not { } card) return;
        int[] values = new int[CardValues];
        if (Goods.GetStatKind(card) is >= 0 and var stat) values[stat] = Goods.GetStat(card);
        (values[^2], values[^1]) = (card.itemId, card.itemLevel);
        page[$"{slot}SkillCard"] = ToIndexedObject(values);
    }

    static Dictionary<string, T> ToIndexedObject<T>(T[] numbers) =>
        numbers.Index().ToDictionary(entry => $"{entry.Index}", entry => entry.Item);
}
