namespace Plumefrolic;

/// <summary>Stages of which each game has one, and what a clan gets for it if it has it when the game ends.</summary>
public sealed class ClanWarStageTable
{
    [ExcelKey("STAGE_GROUP_ID")] public int m_StageGroupID;
    [ExcelKey("STAGE_ID")] public int[] m_StageIDs = [];

    /// <summary>The limits on what a player uses up there.</summary>
    [ExcelKey("SPEND_LIMIT")] public byte m_SpendLimit;

    [ExcelKey("STAGE_WIN_REWARD_TYPE")] public eITEM_TYPE m_StageWinRewardType;
    [ExcelKey("STAGE_WIN_REWARD_ID")] public int m_StageWinRewardID;
    [ExcelKey("STAGE_WIN_REWARD_COUNT")] public int m_StageWinRewardCount;
}
