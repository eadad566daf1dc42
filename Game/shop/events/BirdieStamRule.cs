namespace Q4;

/// <summary>A set of stamp cards, which are filled by purchases and paid one after the other.</summary>
public sealed class BirdieStamRule
{
    [ExcelKey("ID")] public int id;

    /// <summary>A new number resets all cards.</summary>
    [ExcelKey("RESET_ID")] public int resetId;

    /// <summary>The stamps of each card; 0 if there is no card.</summary>
    [ExcelKey("STAMP_LIST")] public int[] panelList = [];

    /// <summary>The reward of each card.</summary>
    [ExcelKey("COMPLETE_REWARD")] public int[] completeRewardList = [];

    /// <summary>The number of cards.</summary>
    public int CardCount => panelList.TakeWhile(static list => list != 0).Count();

    /// <summary>The number of cards whose reward was taken.</summary>
    public int RewardStep { get; set; }
}
