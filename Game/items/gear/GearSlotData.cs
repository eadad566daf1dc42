namespace Q4;

/// <summary>A step of the bag's extension: how much gear it has room for, and its price.</summary>
public sealed class GearSlotData
{
    [ExcelKey("ID")] public ushort id;
    [ExcelKey("GEAR_SLOT")] public ushort gear_slot;
    [ExcelKey("IN_TYPE")] public eITEM_TYPE in_type;
    [ExcelKey("IN_ID")] public int in_id;
    [ExcelKey("IN_COUNT")] public int in_count;
}
