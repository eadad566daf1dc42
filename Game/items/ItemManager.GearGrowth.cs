/*
 * Loads the tables for improving gear and answers what each step costs, gives or may become.
 * ParseGearGrowth fills the dictionaries, most of them keyed by the kind of gear, its rank and its
 * level, and has to run before any query. The totals, such as GetBestStat, are sums over the
 * single steps from level 1 up, where a missing row adds nothing. Lucky gains of fitting are kept
 * in two forms: a range for the best case, and a list of all rows for the chances.
 */
using static Q4.BinaryParser;

namespace Q4;

/// <content>The improvement of gear by enchanting, upgrading and fitting, with the gains and prices of each step.</content>
public sealed partial class ItemManager
{
    /// <summary>
    /// The most comments that one fitting gets from GetGearFittingProgressData.
    /// </summary>
    const int ProgressTextCount = 3;

    readonly Dictionary<(ITEM_TYPE, int Rank, int Level), GearEnchantData> gearEnchantScript = [];
    readonly Dictionary<(ITEM_TYPE, int Rank), GearUpgradeData> gearUpgradeScript = [];
    readonly HashSet<int> gearUpgradeExceptionScript = [];
    readonly Dictionary<(ITEM_TYPE Type, int Rank, int Level), GearDestroyData> gearDestroyScript = [];
    readonly Dictionary<int, GearEffectLevelData> gearEffectLevelScript = [];
    readonly Dictionary<int, GearEffectTypeData> gearEffectTypeScript = [];
    readonly Dictionary<(int Rank, int Level), GearTransferData> gearTransferScript = [];
    readonly Dictionary<(ITEM_TYPE, int Rank, int Level), GearFittingData> gearFittingScript = [];
    readonly Dictionary<(ITEM_TYPE, int Rank, int Level), GearFittingBonusStatData> gearFittingBonusStatScript = [];
    readonly Dictionary<eGEAR_FITTING_RESULT, GearFittingResultData> gearFittingResultScript = [];
    readonly Dictionary<int, GearPieceExchangeData> gearPieceExhangeScript = [];
    readonly Dictionary<int, GearPieceExchangeData> gearPieceExhangeMatScript = [];
    /// <summary>
    /// Holds the gain of every row, repeated ones included, because GetFittingChances counts the
    /// repeats to find how likely a gain is.
    /// </summary>
    readonly Dictionary<(ITEM_TYPE, int Rank, int Level), List<int>> gearFittingChances = [];
    List<GearFittingProgressData> gearFittingProgressScript = [];

    /// <summary>
    /// Starts with default values, and ParseGearGrowth doesn't fill it. GetBestStat takes from it
    /// the rank at which fitting opens and the highest fitting level.
    /// </summary>
    public GearDefineData GearDefine { get; private set; } = new();

    void ParseGearGrowth()
    {
        // The same rows are indexed twice, by their own id and by the material they need, for the
        // two queries at the end.
        List<GearPieceExchangeData> exchanges = StartLoadData<GearPieceExchangeData>("GEAR_GEARPIECE_EXCHANGE_data");
        gearPieceExhangeScript.AddRows(exchanges, row => row.idx);
        gearPieceExhangeMatScript.AddRows(exchanges, row => row.matId);
        gearUpgradeScript.AddUniqueRows("GEAR_UPGRADE_TABLE_data", row => (row.item_type, row.rank));
        // Only the ids matter, so a set is enough; repeated ids do no harm.
        gearUpgradeExceptionScript.UnionWith(StartLoadData<GearUpgradeExceptionData>("GEAR_UPGRADE_EXCEPT_data").Select(row => row.idx));
        gearEnchantScript.AddUniqueRows("GEAR_ENCHANT_TABLE_data", row => (row.itemType, row.rank, row.enchantCount));
        gearDestroyScript.AddUniqueRows("GEAR_DESTROY_TABLE_data", row => (row.itemType, row.rank, row.enchant));
        gearEffectLevelScript.AddRows(StartLoadData<GearEffectLevelData>("GEAR_EFFECT_LEVEL_data"), row => row.rank);
        gearEffectTypeScript.AddRows(StartLoadData<GearEffectTypeData>("GEAR_EFFECT_TABLE_data"), row => row.mesh_id);
        gearTransferScript.AddUniqueRows("GEAR_TRANSFER_TABLE_data", row => (row.rank, row.enchantLevel));
        gearFittingScript.AddUniqueRows("GEAR_FITTING_ENCHANT_TABLE_data", row => (row.itemType, row.rank, row.level));
        ParseFittingBonuses();
        // Keeps the first row of each idx, so that the random choice later can't show the same
        // comment twice.
        gearFittingProgressScript = [.. StartLoadData<GearFittingProgressData>("GEAR_FITTING_INPROGRESS_TABLE_data")
            .DistinctBy(row => row.idx)];
        gearFittingResultScript.AddRows(StartLoadData<GearFittingResultData>("GEAR_FITTING_RESULT_TABLE_data"), row => row.result);
    }

    /// <summary>The first row of a step stores the range of all its rows.</summary>
    void ParseFittingBonuses()
    {
        // Several rows share one step, and each is one possible gain. Rows with 3, 5 and 2 leave
        // all three values in gearFittingChances and one stored row with minStat 2 and maxStat 5.
        foreach (GearFittingBonusStatData row in StartLoadData<GearFittingBonusStatData>("GEAR_FITTING_LUCKYSTAT_TABLE_data"))
        {
            // Must come before the branch below, whose continue would otherwise leave out the
            // first row's gain.
            gearFittingChances.GetOrAddList((row.itemType, row.rank, row.level)).Add(row.stat);
            if (gearFittingBonusStatScript.TryAdd((row.itemType, row.rank, row.level), row))
            {
                // The range begins as this single value. Without this, the comparisons for later
                // rows would start from whatever the row held before.
                row.minStat = row.maxStat = row.stat;
                continue;
            }
            // This is the first row of the step, not the current one; only that row is in the
            // dictionary, so only its range is widened.
            GearFittingBonusStatData range = gearFittingBonusStatScript[(row.itemType, row.rank, row.level)];
            (range.minStat, range.maxStat) = (Math.Min(range.minStat, row.stat), Math.Max(range.maxStat, row.stat));
        }
    }

    /// <summary>
    /// Null if the table has no row for this step; the sum in GetImprovedStat counts that as 0.
    /// </summary>
    public GearEnchantData? GetGearEnchantData(ITEM_TYPE type, int rank, int enchantCount) =>
        gearEnchantScript.GetValueOrDefault((type, rank, enchantCount));

    /// <summary>
    /// Sums the steps 1 to levels, both included. With 0 levels the result is 0; a negative number
    /// makes Enumerable.Range throw.
    /// </summary>
    public int GetMaxFittingBonus(ITEM_TYPE type, int rank, int levels) =>
        Enumerable.Range(1, levels).Sum(level => GetMaxFittingStepBonus(type, rank, level));

    /// <summary>
    /// The fixed gain of the step plus its luckiest extra gain. With a fixed gain of 10 and lucky
    /// rows of 2 and 5 the result is 15. Either part counts as 0 if its row is missing.
    /// </summary>
    public int GetMaxFittingStepBonus(ITEM_TYPE type, int rank, int level) =>
        (GetGearFittingData(type, rank, level)?.stat ?? 0) + (GetGearFittingBonusStatData(type, rank, level)?.maxStat ?? 0);

    /// <summary>The best total of a piece: fully improved, with the greatest luck at each step.</summary>
    public int GetImprovedStat(ItemData gear) => gear.gearInfo.GetTotalStat() + gear.gearInfo.rankBonusMax
        + Enumerable.Range(1, gear.gearInfo.maxEnchant)
            .Sum(level => GetGearEnchantData(gear.type, (int)gear.rank, level)?.enchantStat ?? 0);

    /// <summary><see cref="GetImprovedStat"/> plus the best fitting.</summary>
    public int GetBestStat(ItemData gear) => GetImprovedStat(gear)
        + ((int)gear.rank >= GearDefine.gearFittingOpenGrade
            ? GetMaxFittingBonus(gear.type, (int)gear.rank, GearDefine.gearFittingMaxLevel) : 0);

    /// <summary>
    /// Null for a rank that has no upgrade row, which IsReadyForUpgrade treats as not ready.
    /// </summary>
    public GearUpgradeData? GetGearUpgradeData(ITEM_TYPE type, int rank) => gearUpgradeScript.GetValueOrDefault((type, rank));

    /// <summary>What a piece can become, each as likely as the others: all of its kind and sort that are one rank above it.</summary>
    public List<ItemData> GetUpgradeResults(ItemData gear) => [.. itemScript.Values.Where(item => item.type == gear.type && item.IsGear()
        && item.rank == gear.rank + 1 && item.sortType == gear.sortType).OrderBy(static item => item.table_idx)];

    /// <summary>Whether a piece has reached the highest level of its rank and can be upgraded to the next.</summary>
    public bool IsReadyForUpgrade(ServerItemData gear) => gear.IsMaxEnchant() && !isUpgradeExceptionGear(gear.table_idx)
        && GetGearUpgradeData(gear.itemInfo.type, gear.rank) is { is_open: true };

    /// <summary>
    /// These pieces are never ready for an upgrade, even at their highest level and with an open
    /// upgrade row.
    /// </summary>
    public bool isUpgradeExceptionGear(int itemId) => gearUpgradeExceptionScript.Contains(itemId);

    /// <summary>
    /// Takes rank and level from the player's own piece, but the kind from its table item.
    /// </summary>
    public GearDestroyData? GetGearDestroyData(ServerItemData gear) =>
        GetGearDestroyData(gear.itemInfo.type, gear.rank, gear.enchant_count);

    /// <summary>
    /// A missing row is reported in the log and gives null, so callers still have to check the
    /// result.
    /// </summary>
    public GearDestroyData? GetGearDestroyData(ITEM_TYPE type, int rank, int enchant)
    {
        if (gearDestroyScript.TryGetValue((type, rank, enchant), out GearDestroyData? row)) return row;
        // Finds the first part of the key that has no match: the kind, then the rank within that
        // kind, then the level. If rows exist for the kind but none for this rank, the message
        // names the rank. The scans over all keys run only after a failed lookup.
        Log.Error(gearDestroyScript.Keys.All(key => key.Type != type) ? $"{type} GearDestroy ItemType is invaild"
            : gearDestroyScript.Keys.All(key => (key.Type, key.Rank) != (type, rank)) ? $"{rank} GearDestroy RankType is invaild"
            : $"{enchant} GearDestroy enchant value is invaild");
        return null;
    }

    /// <summary>How strongly a club glows: 0 for not at all, up to 4.</summary>
    public int GetEffectLevel(int rank, int enchantCount) => gearEffectLevelScript.GetValueOrDefault(rank) is not { } row ? 0
        : enchantCount >= row.effect4_enchant_level ? 4
        : enchantCount >= row.effect3_enchant_level ? 3
        : enchantCount >= row.effect2_enchant_level ? 2
        : enchantCount >= row.effect1_enchant_level ? 1 : 0;

    /// <summary>
    /// A mesh without a row gets the Default effect, so callers need no check for null.
    /// </summary>
    public CLUB_EFFECT_TYPE GetEffectType(int meshId) =>
        gearEffectTypeScript.GetValueOrDefault(meshId)?.effect_type ?? CLUB_EFFECT_TYPE.Default;

    public GearTransferData? GetGearTransferData(int rank, int enchantLevel) => gearTransferScript.GetValueOrDefault((rank, enchantLevel));

    public GearFittingData? GetGearFittingData(ITEM_TYPE type, int rank, int level) =>
        gearFittingScript.GetValueOrDefault((type, rank, level));

    /// <summary>
    /// The row returned has the range over all rows of the step in minStat and maxStat, while its
    /// stat is only that of the first row.
    /// </summary>
    public GearFittingBonusStatData? GetGearFittingBonusStatData(ITEM_TYPE type, int rank, int level) =>
        gearFittingBonusStatScript.GetValueOrDefault((type, rank, level));

    /// <summary>The chance of each possible gain of a fitting step, in percent.</summary>
    public IReadOnlyDictionary<int, float> GetFittingChances(ITEM_TYPE type, int rank, int level) =>
        gearFittingChances.GetValueOrDefault((type, rank, level)) is not { } stats ? [] : new Dictionary<int, float>(
            stats.CountBy(static stat => stat).Select(stat => KeyValuePair.Create(stat.Key, 100f * stat.Value / stats.Count)));

    /// <summary>Random comments for the stages of a fitting, without repetition.</summary>
    public GearFittingProgressData[] GetGearFittingProgressData()
    {
        // Shuffles a copy, because the list itself is shared by all calls and should keep its
        // order.
        GearFittingProgressData[] texts = [.. gearFittingProgressScript];
        Random.Shared.Shuffle(texts);
        // After the shuffle, the first three are a random choice without repetition. If the table
        // has fewer, all of them are returned, so callers must not count on three.
        return texts[..Math.Min(texts.Length, ProgressTextCount)];
    }

    public GearFittingResultData? GetGearFittingResultData(eGEAR_FITTING_RESULT result) =>
        gearFittingResultScript.GetValueOrDefault(result);

    public GearPieceExchangeData? GetGearPieceExchangeData(int id) => gearPieceExhangeScript.GetValueOrDefault(id);

    /// <summary>
    /// Goes by the material's id, where GetGearPieceExchangeData goes by the id of the exchange
    /// itself.
    /// </summary>
    public GearPieceExchangeData? GetGearPieceExchangeDataByMat(int materialId) => gearPieceExhangeMatScript.GetValueOrDefault(materialId);
}
