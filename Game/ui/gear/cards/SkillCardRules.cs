namespace Plumefrolic;

/// <summary>Which card goes where, and what it costs.</summary>
static class SkillCardRules
{
    /// <summary>From here on, the player is told what he gives away.</summary>
    public const int RankToAskFor = (int)eITEM_RANK.LEGENDARY;

    public static SkillCardRuleData? Of(ServerItemData card) => Items.GetSkillCardRuleData(card.rank, card.enchant_count);

    /// <summary>Most cards fit into all gear.</summary>
    public static bool Fits(ServerItemData card, ITEM_TYPE gear) =>
        Items.GetSkillCardData(card.table_idx) is { isEquip: true } known && (known.type == ITEM_TYPE.SKILL_CARD || known.type == gear);

    /// <summary>Whether a card grows on another one, which is used up.</summary>
    public static bool Feeds(ServerItemData other, ServerItemData card) => other != card && other.itemInfo.IsSkillCard() && other.IsFree
        && other.is_lock == 0 && other.rank <= card.rank
        && Items.GetSkillCardData(other.table_idx)?.type == Items.GetSkillCardData(card.table_idx)?.type;

    /// <summary>In percent.</summary>
    public static float ChanceOf(ServerItemData card, ServerItemData other) =>
        Of(card) is { } rule && other.rank >= 1 && other.rank <= rule.enchantRate.Length ? rule.enchantRate[other.rank - 1] : 0f;

    public static bool CanBeSold(ServerItemData card) => card.IsFree && card.is_lock == 0
        && Items.GetSkillCardData(card.table_idx)?.isDestroy == true;
}
