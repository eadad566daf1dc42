namespace Plumefrolic;

/// <summary>Which card goes where, and what it costs.</summary>
static class SkillCardRules
{
    /// <summary>From here on, the player is told what he gives away.</summary>
    const int RankToAskFor = (int)eITEM_RANK.LEGENDARY;

    public static bool IsRare(ServerItemData card) => card.rank >= RankToAskFor;

    public static SkillCardRuleData? Of(ServerItemData card) => Items.GetSkillCardRuleData(card.rank, card.enchant_count);

    /// <summary>Each card fits one kind of gear.</summary>
    public static bool Fits(ServerItemData card, ITEM_TYPE gear) =>
        Items.GetSkillCardData(card.table_idx) is { isEquip: true } known && known.type == gear;

    /// <summary>The picture of the kind that a card fits.</summary>
    public static string PictureOf(ITEM_TYPE gear) => $"gear-skylark-{gear}".ToLowerInvariant();

    /// <summary>Whether a card grows on another one, which is used up.</summary>
    public static bool Feeds(ServerItemData other, ServerItemData card) => other != card && other.itemInfo.IsSkillCard() && other.IsFree
        && other.is_lock == 0 && other.rank <= card.rank
        && Items.GetSkillCardData(other.table_idx)?.type == Items.GetSkillCardData(card.table_idx)?.type;

    /// <summary>In percent.</summary>
    public static float ChanceOf(ServerItemData card, ServerItemData other) =>
        Of(card) is { } rule && other.rank >= 1 && other.rank <= rule.enchantRate.Length ? rule.enchantRate[other.rank - 1] : 0f;

    /// <summary>What a failure may cost besides the other card. Nothing for a card that only stays as it is.</summary>
    public static string WarningOf(ServerItemData card) =>
        Of(card)?.levelDown is > 0f and var drop ? CTextData.GetTextFormat("CARD_MAY_DROP", GearWords.Name(card), $"{drop:0.#}") : "";

    public static bool CanBeSold(ServerItemData card) => card.IsFree && card.is_lock == 0
        && Items.GetSkillCardData(card.table_idx)?.isDestroy == true;
}
