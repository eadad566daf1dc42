namespace Q4;

/// <content>The stats (in tenths of a point) and abilities that a golfer's items give.</content>
public sealed partial class InventoryManager
{
    /// <summary>The stats of gear with the card in it.</summary>
    public int[] GetGearItemAbility(ulong serverIndex) => GetHaveItem(serverIndex).GetTotalStat();

    /// <param name="originStat">Whether to use the player's own gear even if a rule of the round replaces it.</param>
    public int[] GetGearItemAbility(eCHAR_TYPE golfer, ITEM_TYPE type, bool originStat)
    {
        if (!originStat && GetRuleItemId(golfer, type) is { } ruleItemId && Items.GetItem(ruleItemId) is var item && item.IsGear())
            return item.gearInfo.GetStats();
        ulong wornKey = GetEquipServerIdx(golfer, type);
        return wornKey != 0 ? GetGearItemAbility(wornKey) : GetDefaultItem(golfer, type).gearInfo.GetStats();
    }

    /// <summary>All seven pieces together.</summary>
    public int[] GetGearItemAbility(eCHAR_TYPE golfer, bool originStat)
    {
        var sum = new int[(int)eABILITY_TYPE.MAX];
        for (ITEM_TYPE type = ITEM_TYPE.WOOD; type <= ITEM_TYPE.GOLF_BALL; type++)
        {
            int[] stats = GetGearItemAbility(golfer, type, originStat);
            for (int i = 0; i < sum.Length; i++) sum[i] += stats[i];
        }
        return sum;
    }

    /// <summary>One for each card in the golfer's gear.</summary>
    public List<SkillCardEnchantData> GetEquipSkillCardAbility(eCHAR_TYPE golfer)
    {
        List<SkillCardEnchantData> abilities = [];
        for (ITEM_TYPE type = ITEM_TYPE.WOOD; type <= ITEM_TYPE.GOLF_BALL; type++)
            if (GetHaveItem(GetWornItem(golfer, type).equip_skillcard_slot).GetCardLevel() is { } cardLevel) abilities.Add(cardLevel);
        return abilities;
    }

    /// <summary>
    /// Adds the cards in the gear to a golfer's deck. Their points are taken out of the gear's total, because readers of the deck add them
    /// again, even to gear that a rule lends. In a round with others, the server has already done this.
    /// </summary>
    public void FillCards(PLAY_DECK_INFO deck)
    {
        for (int slotIndex = 0; slotIndex < deck.eqSkillCardId.Length; slotIndex++)
        {
            if (deck.eqSkillCardId[slotIndex] > 0) continue;
            ServerItemData card = GetHaveItem(GetWornItem(deck.charType, ITEM_TYPE.WOOD + slotIndex).equip_skillcard_slot);
            if (card.GetCardLevel() is not { } cardLevel) continue;
            (deck.eqSkillCardId[slotIndex], deck.eqSkillCardLevel[slotIndex]) =
                (Items.GetSkillCardData(card.table_idx)!.enchantIndex, (byte)card.enchant_count);
            if (cardLevel.m_eStatType < eABILITY_TYPE.MAX) deck.eqGearTotalAbt[(int)cardLevel.m_eStatType] -= (short)cardLevel.statValue;
        }
    }

    /// <summary>Everything that works for a golfer, from one source or from all.</summary>
    public List<AbilityData> GetEquipAbility(eCHAR_TYPE golfer, eShowStatType statType, bool originStat = false,
        eShowStatType skipStatType = eShowStatType.NONE)
    {
        CharacterSlotManager golfers = Golfers;
        List<AbilityData> abilities = [];
        if (IsIncluded(eShowStatType.GEAR) && SpecialRules.GetSpecialRule(eSPECIAL_RULE_CATEGORY.BAN_GEAR_SET) is null)
            abilities.AddRange(GetGearSetAbility(golfer, originStat).Abilities);
        if (IsIncluded(eShowStatType.CADDIE)) abilities.AddRange(golfers.GetCaddieAbilityList(golfers.GetCaddieMatch(golfer)));
        if (IsIncluded(eShowStatType.CHARACTER)) abilities.AddRange(golfers.GetCharacterAbilityList(golfer));
        if (IsIncluded(eShowStatType.COSTUME)) abilities.AddRange(Costumes.GetCostumeAbilityList(golfer, originStat));
        return abilities;

        bool IsIncluded(eShowStatType source) => (statType == eShowStatType.ALL || statType == source) && skipStatType != source;
    }

    /// <summary>What abilities add to the stats that are shown.</summary>
    public static int[] GetAbilityStat(IEnumerable<AbilityData> abilities, eShowStatType statType) => AbilityStats.Sum(
        abilities.Where(ability => ability.IsStatWriteAbility(statType)).Select(static ability => (ability.effect, ability.value)));
}
