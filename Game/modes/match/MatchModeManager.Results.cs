namespace Q4;

/// <content>What a match has changed.</content>
public sealed partial class MatchModeManager
{
    List<MatchLoseReward>? loseRewards;

    /// <summary>How the player stands in the season; null before the server has said so.</summary>
    public sCACHE_MATCH_INFO? mMatchInfo { get; private set; }

    /// <summary>How the player stood before the last match.</summary>
    public sCACHE_MATCH_INFO? mPreviousMatchInfo { get; private set; }

    /// <summary>What the player gets for having lost; it waits until it has been shown.</summary>
    public List<ITEM_INFO> matchLoseRewardList { get; set; } = [];

    /// <param name="isUpdate">A match has changed it; else it is how things stand.</param>
    public void SetServerMatchData(sCACHE_MATCH_INFO info, bool isUpdate)
    {
        mPreviousMatchInfo = isUpdate ? mMatchInfo ?? info : info;
        mMatchInfo = info;
        TutorialDataManager.Instance.OnSetNewMatchData();
    }

    public MatchLoseReward? GetMatchLoseReward(uint id) =>
        (loseRewards ??= BinaryParser.StartLoadData<MatchLoseReward>("MATCH_LOSE_REWARD_TABLE_data")).Find(reward => reward.id == id);

    public void ClearMatchLoseRewardList() => matchLoseRewardList = [];
}
