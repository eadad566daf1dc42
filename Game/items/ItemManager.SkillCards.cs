/*
 * Loads the skill cards, the stats of their enchant levels and their rules, and answers lookups in
 * them. ParseSkillCards fills four dictionaries that the public getters only read, so the getters
 * find nothing until it has run. For cards and levels the first row of a key stays, while a
 * repeated rule key ends the reading of the rule table. A missing row gives null, and for levels
 * and rules the miss is also logged.
 */
using static Q4.BinaryParser;

namespace Q4;

/// <content>Cards that are put into gear.</content>
public sealed partial class ItemManager
{
    readonly Dictionary<int, SkillCardData> skillCardScript = [];
    readonly Dictionary<int, SkillCardData> skillCardEnchantDic = [];
    readonly Dictionary<(int Index, int Level), SkillCardEnchantData> skillCardEnchantScript = [];
    readonly Dictionary<(int Rank, int Level), SkillCardRuleData> skillCardRuleScript = [];

    void ParseSkillCards()
    {
        AddItems("SKILL_CARD_TABLE_data", ITEM_TYPE.SKILL_CARD);
        // The cards must be in place before the enchant levels are read, because each level looks
        // up its card in skillCardEnchantDic. A card with a repeated idx enters neither
        // dictionary.
        foreach (SkillCardData card in StartLoadData<SkillCardData>("SKILL_CARD_TABLE_data"))
            if (skillCardScript.TryAdd(card.idx, card)) skillCardEnchantDic.TryAdd(card.enchantIndex, card);
        foreach (SkillCardEnchantData level in StartLoadData<SkillCardEnchantData>("SKILL_CARD_ENCHANT_STAT_data"))
        {
            // Stays null if no card has this index.
            level.m_sSkillCardData = GetSkillCardDataByEnchantIndex(level.enchantStatIndex);
            AddAbilityData(level, ABILITY_SOURCE.SKILL_CARD);
            skillCardEnchantScript.TryAdd((level.enchantStatIndex, level.lv), level);
        }
        skillCardRuleScript.AddUniqueRows("SKILL_CARD_RULE_TABLE_data", rule => (rule.rank, rule.level));
        foreach (SkillCardRuleData rule in skillCardRuleScript.Values) rule.Parse(GearDefine.gearMaxRank);
    }

    public SkillCardData? GetSkillCardData(int cardId) => skillCardScript.GetValueOrDefault(cardId);

    public SkillCardData? GetSkillCardDataByEnchantIndex(int statIndex) => skillCardEnchantDic.GetValueOrDefault(statIndex);

    public SkillCardEnchantData? GetSkillCardEnchantData(int statIndex, int level)
    {
        if (skillCardEnchantScript.TryGetValue((statIndex, level), out SkillCardEnchantData? row)) return row;
        // The keys are scanned only after a miss, to tell an unknown index from an unknown level.
        Log.Error(skillCardEnchantScript.Keys.Any(key => key.Index == statIndex)
            ? $"Not Found SkillCardEnchant {statIndex} as level {level}"
            : $"Not Found SkillCardEnchant as statIndex {statIndex}");
        return null;
    }

    public SkillCardRuleData? GetSkillCardRuleData(int rank, int level)
    {
        if (skillCardRuleScript.TryGetValue((rank, level), out SkillCardRuleData? rule)) return rule;
        Log.Error(skillCardRuleScript.Keys.Any(key => key.Rank == rank) ? "Not Found SkillCardRule as level"
            : "Not Found SkillCardRule as rank");
        return null;
    }
}
