namespace Plumefrolic;

/// <summary>What rounds of a division bring besides, to be shown where a division is chosen.</summary>
public sealed class SingleLeagueRoundReward
{
    [ExcelKey("GROUP_ID")] public int group_id;
    [ExcelKey("REWARD_ID_3")] public int reward_id_3;
}
