namespace Q4;

/// <summary>Where the order of the bag is kept between runs.</summary>
static class GearSortDefine
{
    public const string SORT_TYPE_KEY = "GEAR_SORT_TYPE";
    public const string ORDER_TYPE_KEY = "GEAR_SORT_ORDER";
}
