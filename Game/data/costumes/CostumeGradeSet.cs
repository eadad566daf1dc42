namespace Plumefrolic;

/// <summary>A bonus for wearing several pieces of a rank.</summary>
public sealed class CostumeGradeSet : AbilityData
{
    [ExcelKey("RANK")] public int rank;
    [ExcelKey("COUNT")] public int count;
}
