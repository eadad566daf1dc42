namespace Q4;

/// <summary>Some cards of stamps, which are filled by purchases and paid one after the other.</summary>
public sealed class BirdieStamRule
{
    [ExcelKey("ID")] public int id;

    /// <summary>Another number makes all cards new.</summary>
    [ExcelKey("RESET_ID")] public int resetId;

    /// <summary>The stamps of each card; 0 where there is none.</summary>
    [ExcelKey("STAMP_LIST")] public int[] panelList = [];

    /// <summary>What each card brings.</summary>
    [ExcelKey("COMPLETE_REWARD")] public int[] completeRewardList = [];

    /// <summary>So many cards there are.</summary>
    public int Steps => panelList.TakeWhile(static list => list != 0).Count();

    /// <summary>So many cards have been paid.</summary>
    public int RewardStep { get; set; }
}
