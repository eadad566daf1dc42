namespace Plumefrolic;

/// <summary>A group of stages, of which each game has one, with the reward for the clan that leads there at the end.</summary>
public sealed class ClanWarStageTable
{
    [ExcelKey("STAGE_GROUP_ID")] public int m_StageGroupID;
    [ExcelKey("STAGE_ID")] public int[] m_StageIDs = [];

    /// <summary>The limit for consumable items on these stages.</summary>
    [ExcelKey("SPEND_LIMIT")] public byte m_SpendLimit;

    [ExcelKey("STAGE_WIN_REWARD_TYPE")] public eITEM_TYPE m_StageWinRewardType;
    [ExcelKey("STAGE_WIN_REWARD_ID")] public int m_StageWinRewardID;
    [ExcelKey("STAGE_WIN_REWARD_COUNT")] public int m_StageWinRewardCount;
}
