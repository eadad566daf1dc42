namespace Plumefrolic;

/// <summary>A reward for the clan when it has done something often enough in a game.</summary>
public sealed class ClanWarRewardTable
{
    [ExcelKey("REWARD_CATEGORY")] public eCLUB_WAR_GAME_REWARD_CATEGORY m_RewardCategory;
    [ExcelKey("MIN")] public int m_Min;
    [ExcelKey("MAX")] public int m_Max;
    [ExcelKey("MULTIPLE_TYPE")] public eCLUB_WAR_GAME_REWARD_MULTIPLE_TYPE m_MultipleType;
    [ExcelKey("MULTIPLE_VALUE")] public int m_MultipleValue;
    [ExcelKey("REWARD_TYPE")] public eITEM_TYPE m_rewardType;
    [ExcelKey("REWARD_ID")] public int m_rewardID;
}
