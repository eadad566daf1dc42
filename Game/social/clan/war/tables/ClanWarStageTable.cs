namespace Plumefrolic;

/// <summary>What a clan gets for a stage that it has when the game ends.</summary>
public sealed class ClanWarStageTable
{
    [ExcelKey("STAGE_GROUP_ID")] public int m_StageGroupID;
    [ExcelKey("STAGE_WIN_REWARD_TYPE")] public eITEM_TYPE m_StageWinRewardType;
    [ExcelKey("STAGE_WIN_REWARD_ID")] public int m_StageWinRewardID;
    [ExcelKey("STAGE_WIN_REWARD_COUNT")] public int m_StageWinRewardCount;
}
