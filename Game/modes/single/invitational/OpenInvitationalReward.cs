namespace Plumefrolic;

/// <summary>What some places of the open invitational bring: gold, and gems for the best.</summary>
public sealed class OpenInvitationalReward
{
    [ExcelKey("GROUP")] public byte groupId;
    [ExcelKey("RANK_MIN")] public uint minRank;
    [ExcelKey("RANK_MAX")] public uint maxRank;
    [ExcelKey("RANKING_REWARD_COUNT_1")] public uint rankingRewardCount1;
    [ExcelKey("RANKING_REWARD_COUNT_2")] public uint rankingRewardCount2;
}
