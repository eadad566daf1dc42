/*
 * Opens the popups that ask before a skill card is taken out, improved or sold, and the one that
 * shows the gains. Arguments travel in Metadata under fixed keys, such as "serverIndex", which
 * UI_SkillCardReleaseMessageBox reads in OnEnter, so a key must change on both sides. Nothing is
 * requested from the server here; that is left to the caller's onConfirmed.
 */
namespace Plumefrolic;

static class SkillCardWindows
{
    public static UIPopupBase? ShowSkillCardReleaseMessagePopup(this UIWindowManager windows, ulong card, Action onConfirmed) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_MessageBox_SkillCardClear",
            new Metadata { { "serverIndex", card }, { UIWindowBase.RESERVED_WORD_CONFIRM_CALLBACK, onConfirmed } });

    /// <param name="materialCard">The card that is used up.</param>
    public static UIPopupBase? ShowSkillCardEnchantMessagePopup(this UIWindowManager windows, ulong card, ulong materialCard,
        Action onConfirmed) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_MessageBox_SkillCardEnchant", new Metadata
        {
            { "baseServerIndex", card }, { "matServerIndex", materialCard }, { UIWindowBase.RESERVED_WORD_CONFIRM_CALLBACK, onConfirmed },
        });

    /// <summary>
    /// Returns null without opening anything if no card has a rule. The type and id of the yield
    /// come from the last rule and only the amounts are added up, so the cards must all yield the
    /// same item: amounts of 5, 5 and 10 show as 20.
    /// </summary>
    public static UIPopupBase? ShowSkillCardSellMessagePopup(this UIWindowManager windows, IReadOnlyList<ServerItemData> cards,
        Action onConfirmed)
    {
        List<SkillCardRuleData> rules = [.. cards.Select(SkillCardRules.GetRule).OfType<SkillCardRuleData>()];
        if (rules.Count == 0) return null;
        return windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_MessageBox_SkillCard_Sell", new Metadata
        {
            { "itemType", rules[^1].returnType }, { "tableIndex", rules[^1].returnId },
            { "count", rules.Sum(static rule => rule.returnCost) },
            { "IS_WARNING", cards.Any(SkillCardRules.IsRare) }, { "message", GetQuestion(cards) },
            { UIWindowBase.RESERVED_WORD_CONFIRM_CALLBACK, onConfirmed },
        });
    }

    /// <summary>The question ends just above the list of what the player will get.</summary>
    static string GetQuestion(IReadOnlyList<ServerItemData> cards)
    {
        // A new card has level 1, so a count above 1 means an improved card.
        int rareCount = cards.Count(SkillCardRules.IsRare), improvedCount = cards.Count(static card => card.enchant_count > 1);
        // A single card is named with its level, so it needs no line about improved cards.
        if (cards is [var only])
            return CTextData.GetTextFormat(rareCount > 0 ? "CARD_SELL_ASK_RARE" : "CARD_SELL_ASK", GearText.NameAndLevel(only));
        string question = CTextData.GetTextFormat(rareCount > 0 ? "CARD_SELL_ASK_SOME_RARE" : "CARD_SELL_ASK_SOME", cards.Count, rareCount);
        // Goes in front, so that the question stays the last line.
        return improvedCount > 0 ? $"{CTextData.GetTextFormat("CARD_SELL_IMPROVED", improvedCount)}\n{question}" : question;
    }

    /// <summary>Shows what the player got for cards that were taken apart.</summary>
    public static UIPopupBase? ShowPopupSkillCardSellResult(this UIWindowManager windows, IReadOnlyList<ITEM_INFO> gains) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_GearDisassemble", new Metadata { { "TICKET_LIST", gains } });
}
