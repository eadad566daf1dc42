namespace Q4;

/// <summary>Something that a match box of some kind and level can hold.</summary>
public sealed class MatchBoxReward
{
    [ExcelKey("BOX_TYPE")] public eMATCH_BOX_TYPE boxType;
    [ExcelKey("BOX_LV")] public int boxLevel;
    [ExcelKey("LIST")] public int listOrder;
    [ExcelKey("TYPE")] public eITEM_TYPE type;
    [ExcelKey("REWARD_ID")] public int rewardId;
    [ExcelKey("MIN_NCOUNT")] public int min_ncount;
    [ExcelKey("MAX_NCOUNT")] public int max_ncount;

    /// <summary>A text for entries that stand for several items; otherwise empty.</summary>
    [ExcelKey("REWARD_TEXT")][TextKey] public string reward_text = "";
}
