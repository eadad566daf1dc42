namespace Q4;

/// <summary>From where on gear can be worked on in each way, and how far.</summary>
public sealed class GearDefineData
{
    [ExcelKey("GEAR_TRANSFER_OPEN_GRADE")] public byte gearTransferOpenGrade;
    [ExcelKey("GEAR_TRANSFER_LIMIT_ENCHANT_LEVEL")] public int gearTransferLimitEnchantLevel;
    [ExcelKey("GEAR_FITTING_OPEN_GRADE")] public int gearFittingOpenGrade;
    [ExcelKey("GEAR_FITTING_LIMIT_LEVEL")] public int gearFittingMaxLevel;
    [ExcelKey("GEAR_MAX_RANK")] public int gearMaxRank;
    [ExcelKey("GEAR_FITTING_LIMIT_ENCHANT_LEVEL")] public int gearFittingLimitEnchantLevel;
}
