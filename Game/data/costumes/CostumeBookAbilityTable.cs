namespace Plumefrolic;

/// <summary>A level of the costume book and its bonus.</summary>
public sealed class CostumeBookAbilityTable : AbilityData
{
    [ExcelKey("ID")] public int localidx;
    [ExcelKey("CHARACTER")] public eCHAR_TYPE character;
    [ExcelKey("GRADE")] public int grade;
    [ExcelKey("COUNT")] public int count;
}
