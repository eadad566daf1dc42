namespace Plumefrolic.Server;

/// <summary>Checks and interprets the settings of a room, which are stored as the message that its members receive.</summary>
static class RoomSettings
{
    const int MaxHoles = 8; // the ninth place is for the play-off

    static readonly int MaxRules = TableRow.Read("FRIENDLY_MATCH_MULTI_RULE_TABLE")[0].Int("MAX_SPECIAL_RULE");

    /// <summary>The group of each special rule. The limit applies to each group.</summary>
    static readonly Dictionary<int, string> Groups = TableRow.Read("FRIENDLY_MATCH_MULTI_SPECIAL_RULE_TABLE")
        .ToDictionary(static row => row.Int("SPECIAL_RULE_ID"), static row => $"{row.Int("GROUP")}{row.Text("BUTTON")}");

    static readonly ILookup<int, SPECIAL_RULE_INFO> Rules = TableRow.Read("PLAY_QUEST_SPECIAL_RULE_TABLE")
        .ToLookup(static row => row.Int("indexID"),
            static row => new SPECIAL_RULE_INFO
            {
                groupID = row.Int("groupID"),
                groupSubID = row.Int("indexID"),
                category = Enum.Parse<eSPECIAL_RULE_CATEGORY>(row.Text("ruleType")),
                subCategory = Enum.TryParse(row.Text("ruleInfoIndexString"), out eSPECIAL_RULE_SUB_CATEGORY kind)
                    ? kind : eSPECIAL_RULE_SUB_CATEGORY.NONE,
            });

    static readonly Dictionary<string, TableRow> Boxes = TableRow.Read("FIELDEVENT_POS").ToDictionary(static row => row.Text("ID"));

    static readonly ILookup<int, TableRow> RuleRows = TableRow.Read("PLAY_QUEST_SPECIAL_RULE_TABLE")
        .ToLookup(static row => row.Int("indexID"));

    static readonly Dictionary<int, string> ItemTypes = TableRow.Read("SPEND_ITEM_TABLE")
        .ToDictionary(static row => row.Int("ID"), static row => row.Text("ITEM_TYPE"));

    static readonly Dictionary<int, TableRow> Limits = TableRow.Read("SPEND_ITEM_LIMIT_TABLE").ToDictionary(static row => row.Int("ID"));

    /// <exception cref="Refusal">Nothing can be played with these settings.</exception>
    public static sGAME_NOT_ROOM_SETTING Check(sGAME_NOT_ROOM_SETTING settings)
    {
        if (!Stages.Has(settings.stageId)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_COURSEINDEX);
        bool isValid = settings.playHoleCnt is > 0 and <= MaxHoles && Enum.IsDefined(settings.windVelocity)
            && Enum.IsDefined(settings.holeCup)
            && settings.specialRules.TrueForAll(rule => Groups.ContainsKey(rule) && Rules.Contains(rule))
            && settings.specialRules.CountBy(static rule => Groups[rule]).All(static group => group.Value <= MaxRules);
        return isValid ? settings : throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_ROOMSETTING);
    }

    public static List<SPECIAL_RULE_INFO> GetSpecialRules(this sGAME_NOT_ROOM_SETTING settings) =>
        [.. settings.specialRules.SelectMany(rule => Rules[rule])];

    /// <summary>
    /// The same for a player who has already played shaped strokes in this round: where the rules forbid them, caddies excuse only a few.
    /// </summary>
    public static List<SPECIAL_RULE_INFO> GetSpecialRules(this sGAME_NOT_ROOM_SETTING settings, int shapedStrokes) =>
        settings.GetSpecialRules()
        .ConvertAll(rule => rule.category != eSPECIAL_RULE_CATEGORY.LIMIT_SPIN_SHOT ? rule
            : new SPECIAL_RULE_INFO
            {
                groupID = rule.groupID, groupSubID = rule.groupSubID, category = rule.category,
                subCategory = rule.subCategory, count = shapedStrokes
            });

    public static bool IsSpendItem(long number) => number is > 0 and <= int.MaxValue && ItemTypes.ContainsKey((int)number);

    /// <summary>
    /// How often in a round each player can use an item for free: by the rules, and by those of the golfers' abilities that the rules leave
    /// active.
    /// </summary>
    public static int CountFreeUses(this sGAME_NOT_ROOM_SETTING settings, int itemId, IEnumerable<PLAY_DECK_INFO> golfers)
    {
        TableRow[] rules = [.. settings.specialRules.SelectMany(static rule => RuleRows[rule])];
        IEnumerable<TableRow> freeRules = rules.Where(static rule => rule.Text("ruleType") == $"{eSPECIAL_RULE_CATEGORY.FREE}")
            .Where(rule => rule.Text("ruleInfoIndexString") is var itemType && (itemType == "SPEND_ALL" || itemType == ItemTypes[itemId]));
        return freeRules.Sum(static gift => gift.Int("ruleInfoCount"))
            + Abilities.CountFreeUses(golfers.Select(golfer => GolferRules.Apply(rules, golfer)), ItemTypes[itemId]);
    }

    /// <summary>How many items of a kind each player can use up under the given limits.</summary>
    public static int GetMaxUses(int itemId, int limits) => ItemTypes[itemId] switch
    {
        "PUTTINGGUIDE" => Limits[limits].Int("GUIDE_LINE"),
        "PERFECTDRINK" => Limits[limits].Int("PERFECT"),
        "TEE" or "WINDSHIELD" or "DROPZONEGUIDE" => Limits[limits].Int(ItemTypes[itemId]),
        _ => 0,
    };

    /// <summary>Draws the wind, the cup and the place of the skill box, which are the same for all players.</summary>
    public static sGAME_NOT_GAME_HOLE_LOADING DrawHole(this sGAME_NOT_ROOM_SETTING settings, Stages.Hole hole)
    {
        (float minWind, float maxWind) = RoomWind.GetRange(settings.windVelocity);
        (int firstCup, int lastCup) = settings.holeCup switch
        {
            eHOLE_CUP_DIFFICULTY.EASY => (1, 2),
            eHOLE_CUP_DIFFICULTY.NORMAL => (3, 4),
            eHOLE_CUP_DIFFICULTY.HARD => (5, 6),
            _ => (1, 6),
        };
        TableRow? box = settings.appearFieldSkill ? Boxes.GetValueOrDefault(hole.Scene) : null;
        return new sGAME_NOT_GAME_HOLE_LOADING
        {
            envWindPower = MathF.Round(minWind + Random.Shared.NextSingle() * (maxWind - minWind), 1),
            envWindDirection = (short)Random.Shared.Next(360),
            envHolecupIndex = (byte)Random.Shared.Next(firstCup, lastCup + 1),
            fieldEventPos = (byte)(box is null ? 0 : Random.Shared.Next(1, box.Int("POS_COUNT") + 1)),
            fieldEventRange = (short)(box is null ? 0 : Random.Shared.Next(box.Int("MIN_RANGE"), box.Int("MAX_RANGE") + 1)),
            fieldItemPos = eFIELD_ITEM_POS.NONE,
        };
    }
}
