namespace Q4;

/// <summary>Gear that keeps its rank for good.</summary>
public sealed class GearUpgradeExceptionData
{
    [ExcelKey("ID")] public int idx;
}
