namespace Q4;

/// <summary>The settings keys for the order of the bag.</summary>
static class GearSortDefine
{
    public const string SORT_TYPE_KEY = "GEAR_SORT_TYPE";
    public const string ORDER_TYPE_KEY = "GEAR_SORT_ORDER";
}
