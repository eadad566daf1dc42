namespace Plumefrolic;

/// <summary>What some places of a tour bring.</summary>
public sealed class UICompetitionRankRewardSlot : Component
{
    public Q4Text textRank;
    public Q4Text rewardAmount;
    public Q4Text rewardExp;

    /// <summary>Hidden if there is no second kind of prize.</summary>
    [Optional] public SceneObject? m_SecondIcon;

    /// <summary>Missing if gems are shown beside the gold.</summary>
    [Optional] public Q4Text? m_Experience;

    /// <summary>A number greater than any list of places.</summary>
    const int MaxListedRank = 1000;

    public void SetUI(CCompetitionReward reward) => SetUI(reward.minRank, reward.maxRank, reward.rewardStack, reward.rewardExp);

    public void SetUI(OpenInvitationalReward reward)
    {
        SetUI((int)reward.minRank, (int)reward.maxRank, reward.rankingRewardCount1, reward.rankingRewardCount2);
        m_Experience?.text = $"{reward.rankingRewardExp:N0}";
        if (reward.percentage) textRank.text += "%";
    }

    void SetUI(int firstRank, int lastRank, uint amount, uint secondAmount)
    {
        textRank.text = firstRank == lastRank ? $"{firstRank}" : lastRank > MaxListedRank ? $"{firstRank}+" : $"{firstRank}~{lastRank}";
        rewardAmount.text = $"{amount:N0}";
        rewardExp.text = secondAmount == 0 ? "" : $"{secondAmount:N0}";
        m_SecondIcon?.Active = secondAmount != 0;
    }
}
