namespace Q4;

/// <summary>The ability and the stat that a skill card gives at one of its levels.</summary>
public sealed class SkillCardEnchantData : AbilityData
{
    [ExcelKey("ENCHANT_STAT_INDEX")] public int enchantStatIndex;

    public SkillCardData? m_sSkillCardData;
}
