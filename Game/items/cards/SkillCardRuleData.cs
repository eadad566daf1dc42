namespace Q4;

/// <summary>How skill cards of a rank and level are improved, and what they give when taken apart.</summary>
public sealed class SkillCardRuleData
{
    [ExcelKey("RANK")] public byte rank;
    [ExcelKey("LEVEL")] public int level;
    [ExcelKey("RANK_1")] public float enchantRate1;
    [ExcelKey("RANK_2")] public float enchantRate2;
    [ExcelKey("RANK_3")] public float enchantRate3;
    [ExcelKey("RANK_4")] public float enchantRate4;
    [ExcelKey("RANK_5")] public float enchantRate5;
    [ExcelKey("RANK_6")] public float enchantRate6;
    [ExcelKey("LEVEL_DOWN")] public float levelDown;

    /// <summary>What it costs to take the card out of its gear.</summary>
    [ExcelKey("RELEASE_TYPE")] public eITEM_TYPE releaseType;
    [ExcelKey("RELEASE_COUNT")] public int releaseCost;
    [ExcelKey("RETURN_TYPE")] public eITEM_TYPE returnType;
    [ExcelKey("RETURN_ID")] public int returnId;
    [ExcelKey("RETURN_COUNT")] public int returnCost;

    /// <summary>
    /// The chances of an improvement, by the rank of the card that is used up for it. There is one for each rank of gear.
    /// </summary>
    public float[] enchantRate = [];

    public void Parse(int ranks)
    {
        float[] rates = [enchantRate1, enchantRate2, enchantRate3, enchantRate4, enchantRate5, enchantRate6];
        enchantRate = rates[..Math.Clamp(ranks, 0, rates.Length)];
    }
}
