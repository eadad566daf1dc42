namespace Plumefrolic.Content;

/// <summary>Maps kinds of items to their tables, and lists the kinds that only have a count.</summary>
static class ItemKinds
{
    public static readonly IReadOnlyDictionary<string, string> Tables = new Dictionary<string, string>
    {
        [nameof(eITEM_TYPE.GEAR)] = "GEAR_TABLE",
        [nameof(eITEM_TYPE.COSTUME)] = "COSTUME_TABLE",
        [nameof(eITEM_TYPE.CADDIE_COSTUME)] = "CADDIE_COSTUME_TABLE",
        [nameof(eITEM_TYPE.GEAR_PIECE)] = "GEAR_GEARPIECE_TABLE",
        [nameof(eITEM_TYPE.GEAR_SCROLL)] = "GEAR_SCROLL_TABLE",
        [nameof(eITEM_TYPE.SKILL_CARD)] = "SKILL_CARD_TABLE",
        [nameof(eITEM_TYPE.SPEND)] = "SPEND_ITEM_TABLE",
        [nameof(eITEM_TYPE.LUCKYBOX)] = "LUCKYBOX_TABLE",
        [nameof(eITEM_TYPE.BUFF)] = "BUFF_TABLE",
        [nameof(eITEM_TYPE.TICKET)] = "TICKET_TABLE",
        [nameof(eITEM_TYPE.CADDIE_FOOD)] = "CADDIE_FOOD_TABLE",
        [nameof(eITEM_TYPE.COSTUME_PIECE)] = "COSTUME_PIECE_TABLE",
        [nameof(eITEM_TYPE.SELECT_PACKAGE)] = "SELECT_PACKAGE_TABLE",
        [nameof(eITEM_TYPE.PACKAGE)] = "PACKAGE_TABLE",
        [nameof(eITEM_TYPE.GRADEUP)] = "PACKAGE_GRADEUP_TABLE",
        [nameof(eITEM_TYPE.PERIOD)] = "PACKAGE_PERIOD_TABLE",
        [nameof(eITEM_TYPE.EVENT_TICKET)] = "EVENT_MODE_TICKET_TABLE",
        [nameof(eITEM_TYPE.EMOTICON)] = "EMOTICON_TABLE",
        [nameof(eITEM_TYPE.COUPON)] = "COUPON_TABLE",
    };

    /// <summary>The number columns that belong to a kind column, where the name isn't simply ID in place of TYPE.</summary>
    static readonly Dictionary<string, string[]> NumberColumns = new()
    {
        ["TYPE"] = ["REWARD_ID", "REWARD_IDX"], ["m_itemType"] = ["m_rewardId"], ["needType"] = ["needTableIndex"],
        ["SKILL_RESET_IN_TYPE"] = ["SKILL_RESET_ID"],
    };

    /// <summary>The column with the item's number that belongs to a column with its kind; null if there is none.</summary>
    public static string? FindNumberColumn(TableSheet table, string kind)
    {
        string[] names = NumberColumns.TryGetValue(kind, out string[]? columns) ? columns
            : [kind.Replace("TYPE", "ID"), kind.Replace("TYPE", "TYPE_ID"), kind.Replace("Type", "ID")];
        return Array.Find(names, name => name != kind && table.Has(name));
    }
}
