namespace Plumefrolic;

/// <summary>An additional reward for the rounds of a division, shown when the division is chosen.</summary>
public sealed class SingleLeagueRoundReward
{
    [ExcelKey("GROUP_ID")] public int group_id;
    [ExcelKey("REWARD_ID_3")] public int reward_id_3;
}
