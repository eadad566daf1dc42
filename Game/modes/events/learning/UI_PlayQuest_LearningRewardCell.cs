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

    /// <param name="reached">The player's best grade so far.</param>
    public void SetUI(LearningModeGameRuleTable grade, int reached)
    {
        UIUtil.ShowFirst(m_Stars, grade.resultGrade);
        m_Goal.text = Tricks.CurrentGameTable?.gameRule == eGAME_RULE.NEARPIN
            ? CTextData.GetTextFormat("PLAY_QUEST_UP_TO", Units.GetDistanceString(grade.Max, "0.#"))
            : CTextData.GetTextFormat("PLAY_QUEST_HOLES", grade.min);
        if (Tricks.GetLearningModeRewardTable(grade) is not { } reward) return;
        (eITEM_TYPE Type, int Id, int Count)[] each = Tricks.GetRewards(Tricks.CurrentModeTable!, reward);
        List<UI_RewardItem> items = UIUtil.ResizeChildren<UI_RewardItem>(m_Rewards, each.Length);
        for (int i = 0; i < each.Length; i++) items[i].SetReward(each[i].Type, each[i].Id, each[i].Count);
        for (int i = 0; i < m_RewardEventMultiply.Length; i++)
        {
            float more = i < each.Length
                ? Tricks.GetLearningModeRewardEventMultiply(Tricks.CurrentModeTable!, reward, each[i].Type, each[i].Id) : 0f;
            m_RewardEventMultiply[i].Object.Transform.Parent!.Object.Active = more > 0f;
            m_RewardEventMultiply[i].text = $"x{more:0.#}";
        }
        m_First.Object.Active = reward.first_reward_Type != eITEM_TYPE.NONE;
        if (!m_First.Object.Active) return;
        m_First.SetReward(reward.first_reward_Type, reward.first_reward_ID, reward.first_reward_Count);
        m_First.SetReceived(reached >= grade.resultGrade);
    }
}
