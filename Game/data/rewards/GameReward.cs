using System.Globalization;

namespace Plumefrolic;

/// <summary>Groups of rewards, and the draws from them.</summary>
public sealed class GameReward : Singleton<GameReward>
{
    public const int MAX_REWARD = 5;

    const int MaxDraws = 1000;

    readonly Dictionary<int, List<RewardActGroupData>> mRewardActGroup = [];
    readonly Dictionary<int, List<RewardGroupData>> mRewardSymbolGroup = [];
    readonly Dictionary<int, List<RewardPatternGroupData>> mRewardPatternGroup = [];
    readonly Dictionary<int, RewardRatio> mRewardRatio = [];

    protected override void OnInstance()
    {
        AddToGroups(BinaryParser.StartLoadData<RewardActGroupData>("REWARD_ACT_TABLE_data"), mRewardActGroup);
        AddToGroups(BinaryParser.StartLoadData<RewardGroupData>("REWARD_SYMBOL_TABLE_data"), mRewardSymbolGroup);
        foreach (RewardRatio ratio in BinaryParser.StartLoadData<RewardRatio>("BIRDPOINT_TABLE_data"))
            mRewardRatio.TryAdd(ratio.mID, ratio);
        foreach (RewardPatternGroupData pattern in BinaryParser.StartLoadData<RewardPatternGroupData>("REWARD_PATTERN_TABLE_data"))
            mRewardPatternGroup.GetOrAddList(pattern.mID).Add(pattern);
    }

    static void AddToGroups<T>(List<T> rows, Dictionary<int, List<T>> groups) where T : RewardGroupData
    {
        foreach (T row in rows)
        {
            row.mRewardID = int.TryParse(row.mStrRewardID, CultureInfo.InvariantCulture, out int id) ? id : 0;
            groups.GetOrAddList(row.mGroupID).Add(row);
        }
    }

    /// <summary>Draws by rates that are shares of 1; the last row gets whatever they leave. Null if there are no rows.</summary>
    static T? Draw<T>(List<T>? rows, Func<T, float> rate) where T : class
    {
        if (rows is null || rows.Count == 0) return null;
        float roll = RandomSource.Shared.Range(0f, 100f);
        return rows.Find(row => (roll -= rate(row) * 100f) < 0f) ?? rows[^1];
    }

    public RewardGroupData? GetRandomRewardGroupData(int group) => Draw(mRewardActGroup.GetValueOrDefault(group), row => row.mRate);

    /// <summary>Rolls for each reward by its chance in percent, over and over until at least five are drawn.</summary>
    public List<RewardActGroupData>? GetRandomRewardListClientMode(int group)
    {
        if (!mRewardActGroup.TryGetValue(group, out List<RewardActGroupData>? rows)) return null;
        List<RewardActGroupData> rarestFirst = [.. rows.OrderBy(row => row.mRate)];
        List<RewardActGroupData> drawnRows = [];
        for (int round = 0; round <= MaxDraws && drawnRows.Count < MAX_REWARD; round++)
            drawnRows.AddRange(rarestFirst.Where(row => RandomSource.Shared.Range(0f, 100f) < row.mRate));
        return [.. drawnRows.OrderBy(row => row.mPriority == -1).ThenBy(row => row.mPriority)];
    }

    /// <summary>
    /// Five rewards: equal digits of the pattern give equal rewards. If the group has too few different ones, others repeat as well.
    /// </summary>
    public List<RewardGroupData> GetRandomRewardPattern(int group, int pattern)
    {
        var rewards = new List<RewardGroupData>();
        if (!mRewardActGroup.TryGetValue(group, out List<RewardActGroupData>? rows) || !mRewardPatternGroup.ContainsKey(pattern))
            return rewards;
        var rewardsByDigit = new Dictionary<char, RewardGroupData>();
        foreach (char digit in pattern.ToString("D5", CultureInfo.InvariantCulture))
        {
            if (rewardsByDigit.TryGetValue(digit, out RewardGroupData? earlierReward))
            {
                rewards.Add(earlierReward.Clone());
                continue;
            }
            List<RewardActGroupData> unusedRows = rows.FindAll(row =>
                !rewards.Exists(earlier => earlier.mType == row.mType && earlier.mRewardID == row.mRewardID));
            RewardGroupData? reward = null;
            for (int i = 0; i < MaxDraws && (reward is null || unusedRows.Count > 0 && !unusedRows.Contains(reward)); i++)
                reward = Draw(rows, row => row.mRate);
            rewards.Add(rewardsByDigit[digit] = reward!);
        }
        return rewards;
    }

    public float GetExpRewardRatio(int id) => mRewardRatio.GetValueOrDefault(id)?.mExpRatio ?? 0f;

    /// <summary>The rewards of a group that are shown to players.</summary>
    public List<RewardGroupData> GetRewardSymbolGroupDataList(int group) => GetVisibleRewards(mRewardSymbolGroup.GetValueOrDefault(group));

    public List<RewardActGroupData> GetRewardActGroupDataList(int group) => GetVisibleRewards(mRewardActGroup.GetValueOrDefault(group));

    /// <param name="typeMask">One bit for each item type: its number modulo 32.</param>
    /// <param name="instanceFinish">Also lists the rewards that are only for players who skip to the end.</param>
    public List<RewardActGroupData> GetRewardActGroupDataList(int group, uint typeMask, bool instanceFinish) =>
        GetRewardActGroupDataList(group).FindAll(row =>
            (typeMask & 1u << ((int)row.mType & 31)) != 0 && (instanceFinish || !row.mOnlyAuto));

    static List<T> GetVisibleRewards<T>(List<T>? rows) where T : RewardGroupData => rows?.FindAll(row => row.mOrder >= 0) ?? [];

    public RewardActGroupData? GetRewardItem(int group, int itemId) =>
        mRewardActGroup.GetValueOrDefault(group)?.Find(row => row.mRewardID == itemId);
}
