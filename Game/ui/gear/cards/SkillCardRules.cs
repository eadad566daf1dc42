namespace Plumefrolic;

/// <summary>Where skill cards fit, and what working on them costs.</summary>
static class SkillCardRules
{
    /// <summary>From this rank on, the player must confirm that a card is given up.</summary>
    const int MinRankToConfirm = (int)eITEM_RANK.LEGENDARY;

    public static bool IsRare(ServerItemData card) => card.rank >= MinRankToConfirm;

    public static SkillCardRuleData? GetRule(ServerItemData card) => Items.GetSkillCardRuleData(card.rank, card.enchant_count);

    /// <summary>Whether a card fits; each is made for one kind of gear.</summary>
    public static bool Fits(ServerItemData card, ITEM_TYPE gear) =>
        Items.GetSkillCardData(card.table_idx) is { isEquip: true } cardData && cardData.type == gear;

    /// <summary>The picture of the kind of gear that a card fits.</summary>
    public static string GetGearPicture(ITEM_TYPE gear) => $"gear-skylark-{gear}".ToLowerInvariant();

    /// <summary>Whether another card can be used up to improve this one.</summary>
    public static bool IsMaterialFor(ServerItemData materialCard, ServerItemData card) =>
        materialCard != card && materialCard.itemInfo.IsSkillCard() && materialCard.IsFree
        && materialCard.is_lock == 0 && materialCard.rank <= card.rank
        && Items.GetSkillCardData(materialCard.table_idx)?.type == Items.GetSkillCardData(card.table_idx)?.type;

    /// <summary>The chance of success in percent.</summary>
    public static float GetSuccessChance(ServerItemData card, ServerItemData materialCard) =>
        GetRule(card) is { } rule && materialCard.rank >= 1 && materialCard.rank <= rule.enchantRate.Length
        ? rule.enchantRate[materialCard.rank - 1] : 0f;

    /// <summary>Warns that a failure may cost a level in addition to the other card. Empty if it can't.</summary>
    public static string GetLevelLossWarning(ServerItemData card) =>
        GetRule(card)?.levelDown is > 0f and var dropChance
        ? CTextData.GetTextFormat("CARD_MAY_DROP", GearText.Name(card), $"{dropChance:0.#}") : "";

    public static bool CanBeSold(ServerItemData card) => card.IsFree && card.is_lock == 0
        && Items.GetSkillCardData(card.table_idx)?.isDestroy == true;
}
