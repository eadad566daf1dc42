namespace Plumefrolic;

/// <summary>Formats stats, which are stored in tenths of a point.</summary>
static class GearText
{
    public static string Points(int tenths) => $"{tenths / (float)CharacterStats.Point:0.#}";

    /// <summary>Rounded, for places where tenths don't matter.</summary>
    public static string WholePoints(int tenths) => $"{tenths / (float)CharacterStats.Point:0}";

    /// <summary>Empty if there is no change.</summary>
    public static string Change(int tenths) => tenths == 0 ? "" : $"{(tenths > 0 ? '▲' : '▼')}{Points(Math.Abs(tenths))}";

    public static string Name(ServerItemData item) => CTextData.GetText(item.itemInfo.name);

    /// <summary>The level distinguishes a valuable piece from an ordinary one of the same name before it is used up.</summary>
    public static string NameAndLevel(ServerItemData item) =>
        item.itemInfo.IsSkillCard() ? $"{Name(item)} {CTextData.GetTextFormat("CARD_LEVEL", item.enchant_count)}"
        : item.enchant_count > 0 ? $"{Name(item)} +{item.enchant_count}" : Name(item);

    /// <summary>The sum of the stats that a ticket draws or distributes again, and the highest possible one.</summary>
    public static string RandomTotal(ServerItemData gear, eTICKET_TYPE ticket)
    {
        int[] stats = GearOptions.GetChangedStats(gear, ticket);
        return stats.Length == 0 ? "" : RandomTotal(stats.Sum(), ticket switch
        {
            eTICKET_TYPE.GEAR_GRADE_BONUS_RESET => gear.itemInfo.gearInfo.rankBonusMax,
            eTICKET_TYPE.GEAR_FITTING_RESET => gear.GetFitiingMaxStat(),
            _ => 0,
        });
    }

    /// <param name="max">0 if the sum isn't random.</param>
    public static string RandomTotal(int sum, int max) => max == 0 ? CTextData.GetTextFormat("GEAR_RESET_SUM", Points(sum))
        : CTextData.GetTextFormat("GEAR_RESET_TOTAL", Points(sum), Points(max));

    /// <summary>Explains that the cards in gear are returned when it is used up. Empty if there are none.</summary>
    public static string GetReturnedCardsText(IEnumerable<ServerItemData> gear) =>
        GetReturnedCardsText([.. gear.Select(static piece => piece.equip_skillcard_slot).Where(static card => card != 0)]);

    /// <param name="cards">The keys of the cards.</param>
    public static string GetReturnedCardsText(IReadOnlyList<ulong> cards) => cards switch
    {
        [] => "",
        [var only] => CTextData.GetTextFormat("GEAR_CARD_RETURNS", Name(Inventory.GetHaveItem(only))),
        _ => CTextData.GetTextFormat("GEAR_CARDS_RETURN", cards.Count),
    };

    /// <summary>Puts a note about returned cards before a question, which ends just above the list of what the player will get.</summary>
    public static string AddReturnedCards(IEnumerable<ServerItemData> gear, string question) =>
        GetReturnedCardsText(gear) is { Length: > 0 } cardsText ? $"{cardsText}\n{question}" : question;

    /// <summary>The bonus that a level of a card adds to its gear.</summary>
    public static string CardBonus(SkillCardEnchantData level) => $"+{Points((int)level.statValue)} {StatName(level.m_eStatType)}";

    /// <summary>Power is also the first stat, so its enum value has two names.</summary>
    public static string StatName(eABILITY_TYPE stat) => CTextData.GetText(stat == eABILITY_TYPE.POWER ? "STAT_POWER" : $"STAT_{stat}");
}
