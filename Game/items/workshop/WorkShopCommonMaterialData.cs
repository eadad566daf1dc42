namespace Q4;

/// <summary>An amount of money or a number of items that a recipe uses up.</summary>
public sealed class WorkShopCommonMaterialData
{
    [ExcelKey("IN_ITEM_GROUP_ID")] public int matGroupId;
    [ExcelKey("INDEX")] public int index;
    [ExcelKey("IN_TYPE")] public eITEM_TYPE matType;
    [ExcelKey("IN_TYPE_ID")] public int matId;
    [ExcelKey("IN_NCOUNT")] public int matCount;

    public Price Price => new(matType, matId, matCount);
}
