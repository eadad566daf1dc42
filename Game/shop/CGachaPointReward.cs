namespace Plumefrolic;

/// <summary>The reward for a number of stamps from opened boxes.</summary>
public sealed class CGachaPointReward
{
    [ExcelKey("GROUP")] public int m_groupId;
    [ExcelKey("ID")] public int m_id;
    [ExcelKey("GACHA_TYPE")] public eITEM_TYPE m_gachaType;
    [ExcelKey("GACHA_POINT")] public int m_gachaPoint;

    /// <summary>Counted from 1.</summary>
    [ExcelKey("STAGE")] public int m_stage;

    /// <summary>Whether it is the large reward that ends a stage.</summary>
    [ExcelKey("COMPLETE_REWARD")] public bool isCompleteReward;

    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE rewardType;
    [ExcelKey("REWARD_ID")] public int rewardId;
    [ExcelKey("REWARD_VALUE")] public int rewardCount;
}
