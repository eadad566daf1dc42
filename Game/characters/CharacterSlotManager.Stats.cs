namespace Plumefrolic;

/// <content>The strength of the player's golfers, and its sources.</content>
public sealed partial class CharacterSlotManager
{
    /// <summary>A golfer's stats in tenths of a point, either in total or from a single source.</summary>
    /// <param name="originStat">Counts the player's own gear, even if a rule of the round gives everybody the same.</param>
    /// <param name="skipStatType">A source that doesn't count.</param>
    public int[] GetCharacterStat(eCHAR_TYPE type, eShowStatType statType = eShowStatType.ALL, bool originStat = false,
        eShowStatType skipStatType = eShowStatType.NONE)
    {
        var stats = new int[(int)eABILITY_TYPE.MAX];
        if (IsIncluded(eShowStatType.CHARACTER) && Skills.GetCharacterData(type) is { } characterData)
            Add(characterData.Stats, CharacterStats.Point);
        if (IsIncluded(eShowStatType.BUFF))
            for (int i = 0; i < stats.Length; i++)
                stats[i] += PCIBuffManager.Instance.GetServerBuffValueByType((eABILITY_TYPE)i) * CharacterStats.Point;
        if (IsIncluded(eShowStatType.GEAR)) Add(Inventory.GetGearItemAbility(type, originStat), 1);
        if (IsIncluded(eShowStatType.CADDIE) && GetCaddieInfo(GetCaddieMatch(type)) is { } caddie)
            Add([.. caddie.abt], CharacterStats.Point);
        if (statType is not (eShowStatType.NONE or eShowStatType.BUFF))
            Add(InventoryManager.GetAbilityStat(
                Inventory.GetEquipAbility(type, statType, originStat, skipStatType), statType), 1);
        return stats;

        bool IsIncluded(eShowStatType source) => (statType == eShowStatType.ALL || statType == source) && skipStatType != source;

        void Add(ReadOnlySpan<int> values, int factor)
        {
            for (int i = 0; i < stats.Length; i++) stats[i] += values[i] * factor;
        }
    }
}
