namespace Plumefrolic;

/// <summary>The biscuit tin for a grade: its baking time, the maximum number on the shelf, and its content.</summary>
public sealed class RewardTimeEvent
{
    [ExcelKey("EVENT_ID")] public int event_id;

    /// <summary>Minutes.</summary>
    [ExcelKey("COOL_TIME")] public int cool_time;
    [ExcelKey("TIME_EVENT_BOX_MAX_COUNT")] public int time_event_box_max_count;
    [ExcelKey("GRADE")] public eMATCH_GRADE grade;
    [ExcelKey("REWARD_ID")] public int reward_id;

    /// <summary>The possible content, as numbers of <see cref="CupinRewardCountInfo"/>; below 0 for none.</summary>
    [ExcelKey("INFO1")] public int info1;
    [ExcelKey("INFO2")] public int info2;
    [ExcelKey("INFO3")] public int info3;
    [ExcelKey("INFO4")] public int info4;
    [ExcelKey("INFO5")] public int info5;
    [ExcelKey("REWARD_IMAGE")] public string reward_image = "";

    /// <summary>How it looks when it opens.</summary>
    [ExcelKey("REWARD_MODEL_DATA")] public string reward_model_data = "";

    public IEnumerable<CupinRewardCountInfo> Contents =>
        ((int[])[info1, info2, info3, info4, info5]).Select(TimeEventManager.Instance.GetRewardCount).OfType<CupinRewardCountInfo>();
}
