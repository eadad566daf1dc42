/*
 * Loads the power gap tables and finds the row that fits a stat's distance from power.
 * ParsePowerGap registers the abilities, groups them, and then links each row to its group.
 * GetPowerGapData searches the rows of one stat for the range that contains the gap.
 */
using static Q4.BinaryParser;

namespace Q4;

/// <content>Bonuses for golfers whose other stats keep up with their power.</content>
public sealed partial class ItemManager
{
    const int HighestGapLevel = 4;

    readonly Dictionary<int, List<PowerGapAbilityData>> powerGapAbilityGroupScript = [];
    readonly Dictionary<int, PowerGapData> powerGapScript = [];
    readonly Dictionary<eABILITY_TYPE, List<PowerGapData>> powerGapAbilityListDic = [];

    void ParsePowerGap()
    {
        // The abilities must be loaded before the rows, which look up their groups while they are
        // read.
        foreach (PowerGapAbilityData ability in StartLoadData<PowerGapAbilityData>("POWER_GAP_ABILITY_TABLE_data"))
        {
            AddAbilityData(ability, ABILITY_SOURCE.POWERGAP);
            powerGapAbilityGroupScript.GetOrAddList(ability.group).Add(ability);
        }
        foreach (PowerGapData row in StartLoadData<PowerGapData>("POWER_GAP_TABLE_data"))
        {
            // The level comes from the last digit of the id: 1 gives 4, 3 gives 2, and 5 to 9 give
            // 0. A last digit of 0 would give 5 and is cut to 4.
            row.powergaplevel = Math.Clamp(5 - row.id % 10, 0, HighestGapLevel);
            // A group without abilities gives an empty list, not null.
            row.m_sPowerGapAbilityList = GetPowerGapAbilityListByGroup(row.ability_group);
            powerGapScript.TryAdd(row.id, row);
            powerGapAbilityListDic.GetOrAddList(row.stat_category).Add(row);
        }
    }

    public IReadOnlyList<PowerGapAbilityData> GetPowerGapAbilityListByGroup(int groupId) =>
        powerGapAbilityGroupScript.GetValueOrDefault(groupId) ?? [];

    public IReadOnlyDictionary<int, PowerGapData> GetPowerGapScript() => powerGapScript;

    /// <param name="gap">How far the stat is above power, in points.</param>
    public PowerGapData GetPowerGapData(eABILITY_TYPE stat, float gap)
    {
        // Both ends of a range belong to it, so a gap on the border of two rows takes the one that
        // comes first in the table. A stat without rows, or a gap outside all ranges, gives
        // PowerGapData.NULL.
        if (powerGapAbilityListDic.TryGetValue(stat, out List<PowerGapData>? rows))
            foreach (PowerGapData row in rows)
                if (row.power_gap_min <= gap && gap <= row.power_gap_max) return row;
        return PowerGapData.NULL;
    }
}
