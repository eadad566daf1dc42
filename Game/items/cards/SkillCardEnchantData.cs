namespace Q4;

/// <summary>What a level of a skill card gives.</summary>
public sealed class SkillCardEnchantData : AbilityData
{
    [ExcelKey("ENCHANT_STAT_INDEX")] public int enchantStatIndex;

    public SkillCardData? m_sSkillCardData;
}
