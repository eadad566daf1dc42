namespace Plumefrolic;

/// <summary>The stats of a golfer in a play deck: its own, those of its gear with the cards, and those of its caddie.</summary>
static class CharacterStats
{
    /// <summary>Stats are calculated in tenths of the displayed points.</summary>
    public const int Point = AbilityStats.TenthsPerPoint;

    /// <summary>The key of a stat's name.</summary>
    public static string GetNameKey(eABILITY_TYPE stat) => NameKeys[(int)stat];

    static readonly string[] NameKeys = ["STAT_POWER", "STAT_CONTROL", "STAT_IMPACT", "STAT_MENTAL", "STAT_PUTT"];

    /// <summary>Power, control, impact, mental strength, putting. Ten make a displayed point.</summary>
    public static int[] ComputeStats(PLAY_DECK_INFO deck)
    {
        int[] stats = Skills.GetCharacterData(deck.charType)?.Stats ?? new int[(int)eABILITY_TYPE.MAX];
        int[] cardPoints = GetCardPoints(deck);
        for (int i = 0; i < stats.Length; i++)
        {
            int caddiePoints = deck.caddie < eCADDIE_TYPE.MAX ? deck.caddieAbt[i] : 0;
            stats[i] = (stats[i] + caddiePoints) * Point + deck.eqGearTotalAbt[i] + cardPoints[i];
        }
        return stats;
    }

    /// <summary>The points that the cards in the deck's gear add to the stats, apart from their special effects.</summary>
    public static int[] GetCardPoints(PLAY_DECK_INFO deck)
    {
        var stats = new int[(int)eABILITY_TYPE.MAX];
        foreach (SkillCardEnchantData card in GetCards(deck))
            if (card.m_eStatType < eABILITY_TYPE.MAX) stats[(int)card.m_eStatType] += (int)card.statValue;
        return stats;
    }

    /// <summary>The cards in the deck's gear with their levels. In the player's own decks, the gear already includes them.</summary>
    public static IEnumerable<SkillCardEnchantData> GetCards(PLAY_DECK_INFO deck)
    {
        for (int i = 0; i < deck.eqSkillCardId.Length; i++)
            if (deck.eqSkillCardId[i] is > 0 and var id
                && Items.GetSkillCardEnchantData(id, deck.eqSkillCardLevel[i]) is { m_sSkillCardData: not null } card)
                yield return card;
    }
}
