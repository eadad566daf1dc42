namespace Plumefrolic;

/// <summary>What one stop brings the first time.</summary>
public sealed class UITriModeRewardInfoCell : InfinityCell<TriModeInfoData>
{
    public Q4Text stageNameText;
    public UIRect rewardRow;
    public Q4Text m_Points;
    public SceneObject m_Done;
    public SceneObject m_Next;

    protected override void Show(TriModeInfoData stage)
    {
        STAGE_STATE state = TriModeManager.Instance.GetState(stage);
        stageNameText.text = $"{stage.stageID}";
        m_Done.Active = state == STAGE_STATE.OPENED;
        m_Next.Active = state == STAGE_STATE.CURRENT;
        m_Points.text = $"+{stage.tpPoint}";
        IReadOnlyList<PlayQuestRewardData> rewards = stage.GetPlayQuestInfoData().GetFirstRewardDatas();
        List<UI_RewardItem> icons = UIUtil.ResizeChildren<UI_RewardItem>(rewardRow, rewards.Count);
        for (int i = 0; i < rewards.Count; i++) icons[i].SetReward(rewards[i].rewardType, rewards[i].rewardID, rewards[i].rewardAmount, bShowItemName: false);
    }
}
