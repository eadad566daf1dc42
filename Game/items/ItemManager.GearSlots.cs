/*
 * Keeps the current size of the gear bag and the steps by which it can grow. ParseGearSlot loads
 * the steps, then SetGearSlotInfo selects one by its id.
 */
using static Q4.BinaryParser;

namespace Q4;

/// <content>How much gear the player has room for.</content>
public sealed partial class ItemManager
{
    const ushort DefaultSlotCount = 200;

    readonly Dictionary<ushort, GearSlotData> gearSlotCountDic = [];
    ushort gearSlotCountMax = DefaultSlotCount;

    /// <summary>The id of the current step of the bag's extension.</summary>
    public ushort GearSlotTableId { get; private set; }

    public ushort GearSlotCount { get; private set; } = DefaultSlotCount;

    void ParseGearSlot(string table)
    {
        List<GearSlotData> steps = StartLoadData<GearSlotData>(table);
        gearSlotCountDic.AddRows(steps, step => step.id);
        // Starting from the default, the maximum can't fall below 200, even with an empty table.
        foreach (GearSlotData step in steps) gearSlotCountMax = Math.Max(gearSlotCountMax, step.gear_slot);
    }

    public void SetGearSlotInfo(ushort tableId)
    {
        GearSlotTableId = tableId;
        // An id without a row leaves the former count in place, although GearSlotTableId has
        // already changed. So the steps must be loaded first.
        if (GetGearSlotData(tableId) is { } step) GearSlotCount = step.gear_slot;
    }

    public GearSlotData? GetGearSlotData(ushort tableId) => gearSlotCountDic.GetValueOrDefault(tableId);

    public bool IsGearSlotCountMax() => GearSlotCount >= gearSlotCountMax;
}
