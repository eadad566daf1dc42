namespace Plumefrolic;

/// <summary>One grade of a level: the required result, the rewards each time, and the reward for the first time.</summary>
public sealed class UI_PlayQuest_LearningRewardCell : Component
{
    public SceneObject[] m_Stars;
    public Q4Text m_Goal;
    public UIRect m_Rewards;

    /// <summary>The factor for each reward that an event raises.</summary>
    public Q4Text[] m_RewardEventMultiply;
    public UI_RewardItem m_First;

    /// <param name="bestGrade">The player's best grade so far.</param>
    public void SetUI(LearningModeGameRuleTable grade, int bestGrade)
    {
        UIUtil.ShowFirst(m_Stars, grade.resultGrade);
        m_Goal.text = Tricks.CurrentGameTable?.gameRule == eGAME_RULE.NEARPIN
            ? CTextData.GetTextFormat("PLAY_QUEST_UP_TO", DistanceUnits.GetDistanceString(grade.Max, "0.#"))
            : CTextData.GetTextFormat("PLAY_QUEST_HOLES", grade.min);
        if (Tricks.GetLearningModeRewardTable(grade) is not { } reward) return;
        (eITEM_TYPE Type, int Id, int Count)[] regularRewards = Tricks.GetRewards(Tricks.CurrentModeTable!, reward);
        List<UI_RewardItem> items = UIUtil.ResizeChildren<UI_RewardItem>(m_Rewards, regularRewards.Length);
        for (int i = 0; i < regularRewards.Length; i++)
            items[i].SetReward(regularRewards[i].Type, regularRewards[i].Id, regularRewards[i].Count);
        for (int i = 0; i < m_RewardEventMultiply.Length; i++)
        {
            float factor = i < regularRewards.Length
                ? Tricks.GetLearningModeRewardEventMultiply(Tricks.CurrentModeTable!, reward, regularRewards[i].Type, regularRewards[i].Id)
                : 0f;
            m_RewardEventMultiply[i].Object.Transform.Parent!.Object.Active = factor > 0f;
            m_RewardEventMultiply[i].text = $"x{factor:0.#}";
        }
        m_First.Object.Active = reward.first_reward_Type != eITEM_TYPE.NONE;
        if (!m_First.Object.Active) return;
        m_First.SetReward(reward.first_reward_Type, reward.first_reward_ID, reward.first_reward_Count);
        m_First.SetReceived(bestGrade >= grade.resultGrade);
    }
}
