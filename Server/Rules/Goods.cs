namespace Plumefrolic.Server;

/// <summary>Creates and describes the items that players own individually, from the tables that the game and the server share.</summary>
static class Goods
{
    static readonly Dictionary<int, TableRow> Gears = TableRow.Read("GEAR_TABLE").ToDictionary(row => row.Int("ID"));
    static readonly Dictionary<int, TableRow> Costumes = TableRow.Read("COSTUME_TABLE").ToDictionary(row => row.Int("ID"));

    static readonly Dictionary<int, TableRow> Cards = TableRow.Read("SKILL_CARD_TABLE").ToDictionary(row => row.Int("ID"));

    /// <summary>The five stats, as the card table names them.</summary>
    static readonly string[] CardStats = ["POWER", "CONTROL", "IMPACT", "MENTAL", "PUTT"];

    static readonly Dictionary<(int Index, int Level), (int Stat, float Value, long Ability)> CardLevels =
        TableRow.Read("SKILL_CARD_ENCHANT_STAT").ToDictionary(row => (row.Int("ENCHANT_STAT_INDEX"), row.Int("LV")),
            row => (Array.IndexOf(CardStats, row.Text("EFF_CATEGORY_2")), row.Float("STAT_VALUE"), row.Long("ABILITY_ID")));

    static readonly Dictionary<eCADDIE_TYPE, TableRow> Caddies = TableRow.Read("CADDIE_TABLE")
        .ToDictionary(row => Enum.Parse<eCADDIE_TYPE>(row.Text("ID")));

    static readonly string[] Stats = ["MAIN_POW", "MAIN_CON", "MAIN_IMP", "MAIN_MEN", "MAIN_PUT"];

    /// <summary>The names of <see cref="eGEAR_TYPE"/> in the tables.</summary>
    static readonly string[] GearKinds = ["WOOD", "IRON", "WEDGE", "PUTTER", "CLUB_COVER", "CLUB_BAG", "GOLF_BALL"];

    public static TableRow Gear(int itemId) => Find(Gears, itemId);

    public static IEnumerable<int> AllCostumes => Costumes.Keys;

    public static TableRow Costume(int itemId) => Find(Costumes, itemId);

    public static TableRow Card(int itemId) => Find(Cards, itemId);

    /// <exception cref="Refusal">There is no such caddie.</exception>
    public static TableRow Caddie(byte slot) =>
        Caddies.GetValueOrDefault((eCADDIE_TYPE)slot) ?? throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);

    public static Payment CompensationForCaddie(byte slot)
    {
        TableRow caddie = Caddie(slot);
        return new Payment(Enum.Parse<eITEM_TYPE>(caddie.Text("REWARD_SWAPPING_TYPE")), caddie.Int("REWARD_SWAPPING_COUNT"),
            caddie.Int("REWARD_SWAPPING_ID"));
    }

    /// <summary>
    /// Whether the tables still contain an item that a player owns, or that comes with a mail. Items that were removed from the tables
    /// are ignored until they return.
    /// </summary>
    public static bool Has(object stored) => stored switch
    {
        GEARITEM gear => Has(eITEM_TYPE.GEAR, gear.itemId),
        SKILL_CARD card => Has(eITEM_TYPE.SKILL_CARD, card.itemId),
        COSTUME costume => Has(eITEM_TYPE.COSTUME, costume.costumeId),
        MAIL_INFO mail => Has((eITEM_TYPE)mail.attachType, mail.attachId),
        _ => true,
    };

    static bool Has(eITEM_TYPE kind, int itemId) => kind switch
    {
        eITEM_TYPE.GEAR => Gears.ContainsKey(itemId),
        eITEM_TYPE.SKILL_CARD => Cards.ContainsKey(itemId),
        eITEM_TYPE.COSTUME => Costumes.ContainsKey(itemId),
        _ => true,
    };

    static TableRow Find(Dictionary<int, TableRow> rows, int itemId) =>
        rows.GetValueOrDefault(itemId) ?? throw new Refusal(eNETWORK_ERROR_MSG.NERR_WRONG_ITEM_ID);

    public static eGEAR_TYPE GetKind(GEARITEM gear) => GetKind(gear.itemId);

    public static eGEAR_TYPE GetKind(int gear) => (eGEAR_TYPE)Array.IndexOf(GearKinds, Gear(gear).Text("TYPE"));

    public static string GetTableName(eGEAR_TYPE kind) => GearKinds[(int)kind];

    public static bool IsAtLastLevel(GEARITEM gear) => gear.enchantCount >= Gear(gear.itemId).Int("MAX_ENCHANT");

    public static bool IsSpecial(GEARITEM gear) => IsSpecial(Gear(gear.itemId));

    static bool IsSpecial(TableRow gear) => gear.Text("GEAR_SORT") == "SPECIAL";

    /// <summary>The sets to which a worn piece belongs; 0 for none.</summary>
    /// <param name="joinedSet">The set that the golfer's special gear has joined.</param>
    public static SetItemSubData GetSets(int itemId, int joinedSet) => Gears.GetValueOrDefault(itemId) is not { } gear ? default
        : new SetItemSubData(IsSpecial(gear) ? joinedSet : gear.Int("SET_GROUP_ID"), gear.Int("SET_GROUP_ID_SUB"));

    /// <summary>Creates a piece of gear with a random bonus, so that pieces of higher ranks are rarely the same.</summary>
    /// <param name="random">The random source, for gear that must always come out the same.</param>
    public static GEARITEM CreateGear(long id, int itemId, Random? random = null)
    {
        TableRow row = Gear(itemId);
        var gear = new GEARITEM
        {
            itemUniqueId = id, itemId = itemId, itemRank = (byte)Enum.Parse<eITEM_RANK>(row.Text("RANK")),
            equipCharSlot = SIZE_DEFINE.NOT_EQUIP, fittingCharSlot = SIZE_DEFINE.NOT_EQUIP,
        };
        DrawBonus(gear, random ?? Random.Shared);
        GearStats.UpdateTotals(gear);
        return gear;
    }

    public static void DrawBonus(GEARITEM gear, Random random)
    {
        TableRow row = Gear(gear.itemId);
        gear.abtBonus = new short[gear.abtBonus.Length];
        gear.abtBonus[row.Int("ENCHANT_STAT_INDEX")] = (short)random.Next(row.Int("BONUS_MIN"), row.Int("BONUS_MAX") + 1);
    }

    /// <summary>The items that a piece can turn into, all equally likely: the same kind and sort, one rank higher.</summary>
    public static int[] NextRank(GEARITEM gear)
    {
        TableRow row = Gear(gear.itemId);
        string rank = $"{(eITEM_RANK)(gear.itemRank + 1)}";
        return [.. Gears.Where(other => other.Value.Text("RANK") == rank && other.Value.Text("TYPE") == row.Text("TYPE")
            && other.Value.Text("GEAR_SORT") == row.Text("GEAR_SORT")).Select(static other => other.Key).Order()];
    }

    public static SKILL_CARD CreateCard(long id, int itemId) =>
        new() { itemUniqueId = id, itemId = itemId, itemRank = (byte)Enum.Parse<eITEM_RANK>(Card(itemId).Text("RANK")), itemLevel = 1 };

    /// <summary>The stats of new gear, before any improvement.</summary>
    public static short[] GetStats(int itemId) => [.. Stats.Select(stat => (short)Gear(itemId).Int(stat))];

    /// <summary>The points that a card adds to its gear, in tenths.</summary>
    public static int GetStat(SKILL_CARD card) => (int)GetLevel(card).Value;

    /// <summary>The index of the stat that a card raises; below 0 if it does something else.</summary>
    public static int GetStatKind(SKILL_CARD card) => GetLevel(card).Stat;

    /// <summary>The id of a card's ability, which it has in addition to the stat.</summary>
    public static long GetAbility(int levels, int level) => CardLevels.GetValueOrDefault((levels, level)).Ability;

    /// <summary>The id with which games look up what each level of a card does.</summary>
    public static int GetLevels(SKILL_CARD card) => Card(card.itemId).Int("ENCHANT_STAT_INDEX");

    static (int Stat, float Value, long Ability) GetLevel(SKILL_CARD card) =>
        CardLevels.GetValueOrDefault((GetLevels(card), card.itemLevel), (-1, 0f, 0));

    public static COSTUME CreateCostume(long id, int itemId)
    {
        TableRow row = Costume(itemId);
        return new COSTUME
        {
            itemUniqueId = id, costumeId = itemId, costumeType = (byte)Enum.Parse<eCOSTUME_TYPE>(row.Text("TYPE")),
            costumeRank = (byte)Enum.Parse<eITEM_RANK>(row.Text("RANK")), costumeEquipCharSlot = SIZE_DEFINE.NOT_EQUIP,
        };
    }
}
