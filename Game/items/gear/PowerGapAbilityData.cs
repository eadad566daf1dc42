namespace Q4;

/// <summary>A bonus for golfers whose other stats keep up with their power.</summary>
public sealed class PowerGapAbilityData : AbilityData
{
    [ExcelKey("GROUP")] public int group;
}
