namespace Plumefrolic;

/// <summary>The reward for a range of places in the open invitational: gold and experience, and gems for the best.</summary>
public sealed class OpenInvitationalReward
{
    [ExcelKey("GROUP")] public byte groupId;
    [ExcelKey("RANK_MIN")] public uint minRank;
    [ExcelKey("RANK_MAX")] public uint maxRank;

    /// <summary>Whether the places are percentages of all players.</summary>
    [ExcelKey("RANK_PERCENT")] public bool percentage;
    [ExcelKey("RANKING_REWARD_TYPE_1")] public eITEM_TYPE rankingRewardType1;
    [ExcelKey("RANKING_REWARD_COUNT_1")] public uint rankingRewardCount1;
    [ExcelKey("RANKING_REWARD_TYPE_2")] public eITEM_TYPE rankingRewardType2;
    [ExcelKey("RANKING_REWARD_COUNT_2")] public uint rankingRewardCount2;

    /// <summary>Experience, for each golfer who has played.</summary>
    [ExcelKey("RANKING_REWARD_EXP")] public uint rankingRewardExp;

    public IEnumerable<ITEM_INFO> Items =>
        new (eITEM_TYPE Type, uint Count)[] { (rankingRewardType1, rankingRewardCount1), (rankingRewardType2, rankingRewardCount2) }
            .Where(static reward => reward.Count > 0)
            .Select(static reward => new ITEM_INFO { itemType = (byte)reward.Type, itemCount = (int)reward.Count });

    /// <summary>The sum of one kind of prize over these places, as far as there are players.</summary>
    public long Sum(eITEM_TYPE itemType, int playerCount)
    {
        long rewardedCount = Math.Clamp(Math.Min(maxRank, playerCount) - minRank + 1L, 0L, playerCount);
        long amountPerPlayer = (rankingRewardType1 == itemType ? rankingRewardCount1 : 0L)
            + (rankingRewardType2 == itemType ? rankingRewardCount2 : 0L);
        return percentage ? 0L : rewardedCount * amountPerPlayer;
    }
}
