namespace Q4;

/// <summary>The minimum ranks and maximum levels for each kind of work on gear.</summary>
public sealed class GearDefineData
{
    [ExcelKey("GEAR_TRANSFER_OPEN_GRADE")] public byte gearTransferOpenGrade;
    [ExcelKey("GEAR_TRANSFER_LIMIT_ENCHANT_LEVEL")] public int gearTransferLimitEnchantLevel;
    [ExcelKey("GEAR_FITTING_OPEN_GRADE")] public int gearFittingOpenGrade;
    [ExcelKey("GEAR_FITTING_LIMIT_LEVEL")] public int gearFittingMaxLevel;
    [ExcelKey("GEAR_MAX_RANK")] public int gearMaxRank;
    [ExcelKey("GEAR_FITTING_LIMIT_ENCHANT_LEVEL")] public int gearFittingLimitEnchantLevel;
}
