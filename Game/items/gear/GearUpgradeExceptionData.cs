namespace Q4;

/// <summary>Gear that can't be upgraded to a higher rank.</summary>
public sealed class GearUpgradeExceptionData
{
    [ExcelKey("ID")] public int idx;
}
