namespace Q4;

/// <content>What gear is worth. All stats are in tenths of a point.</content>
public sealed partial class ServerItemData
{
    public int[] GetBaseStat() => itemInfo.gearInfo.GetStats();

    public int[] GetEnchantStat() => [.. gear_enchant_abt];

    public int[] GetFittingStat() => [.. gear_fitting_abt];

    /// <summary>What the card in it adds.</summary>
    public int[] GetSkillCardStat()
    {
        var stats = new int[(int)eABILITY_TYPE.MAX];
        if (equip_skillcard_slot != 0
            && Inventory.GetHaveItem(equip_skillcard_slot).GetCardLevel() is { m_eStatType: < eABILITY_TYPE.MAX } level)
            stats[(int)level.m_eStatType] = (int)level.statValue;
        return stats;
    }

    /// <summary>For a card: the values of its level.</summary>
    public SkillCardEnchantData? GetCardLevel() => Items.GetSkillCardData(table_idx) is { } card
        ? Items.GetSkillCardEnchantData(card.enchantIndex, enchant_count) : null;

    public int[] GetTotalStat()
    {
        int[] stats = GetSkillCardStat();
        for (int i = 0; i < stats.Length; i++) stats[i] += gear_abt[i];
        return stats;
    }

    public int GetOverallStat() => GetTotalStat().Sum();

    /// <summary>The main stat of this kind of gear, without the card in it.</summary>
    public int GetMajorStat() => itemInfo.type switch
    {
        ITEM_TYPE.WOOD or ITEM_TYPE.IRON => gear_abt[(int)eABILITY_TYPE.POWER],
        ITEM_TYPE.WEDGE or ITEM_TYPE.GOLF_BALL => gear_abt[(int)eABILITY_TYPE.CONTROL],
        ITEM_TYPE.PUTTER => gear_abt[(int)eABILITY_TYPE.PUTT],
        ITEM_TYPE.CLUB_COVER =>
            gear_abt[(int)eABILITY_TYPE.POWER] + gear_abt[(int)eABILITY_TYPE.CONTROL] + gear_abt[(int)eABILITY_TYPE.IMPACT],
        ITEM_TYPE.CLUB_BAG => gear_abt[(int)eABILITY_TYPE.IMPACT],
        ITEM_TYPE.SKILL_CARD => (int)(GetCardLevel()?.statValue ?? 0f),
        _ => 0,
    };

    /// <summary>The most that fitting can have brought so far.</summary>
    public int GetFitiingMaxStat() => Items.GetMaxFittingBonus(itemInfo.type, rank, fitting_count);

    public int GetStarCount() => ItemManager.GetStarCount(enchant_count, rank);

    public int GetMoonCount() => ItemManager.GetMoonCount(enchant_count, rank);

    public bool IsMaxEnchant() => itemInfo.IsSkillCard()
        ? Items.GetSkillCardData(table_idx)?.maxEnchant == enchant_count
        : itemInfo.gearInfo.maxEnchant == enchant_count;

    /// <summary>Whether fitting is complete.</summary>
    public bool IsMaxFitting() => fitting_count >= Items.GearDefine.gearFittingMaxLevel;

    /// <summary>How strongly the club glows, up to 4.</summary>
    public int GetClubEffectLevel() => Items.GetEffectLevel(rank, enchant_count);

    public CLUB_EFFECT_TYPE GetClubEffectType() => Items.GetEffectType(itemInfo.ResourceID);

    /// <summary>The set that it counts for on a golfer; 0 for none. Special gear counts for the one that the player chose.</summary>
    public int GetMySetGroupId(eCHAR_TYPE charType)
    {
        if (!itemInfo.IsGear()) return 0;
        if (itemInfo.sortType != ITEM_SORT_TYPE.SPECIAL) return itemInfo.gearInfo.setGroupID;
        return Golfers.GetHaveCharacterSlot(charType) is { } golfer && golfer.SpecialGear_ServerIndex == server_idx
            ? golfer.specialGearGroupId : 0;
    }
}
