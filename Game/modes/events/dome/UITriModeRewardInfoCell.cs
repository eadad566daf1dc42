namespace Plumefrolic;

/// <summary>The rewards for finishing one stop for the first time.</summary>
public sealed class UITriModeRewardInfoCell : InfinityCell<TriModeInfoData>
{
    public Q4Text stageNameText;
    public UIRect rewardRow;
    public Q4Text m_Points;
    public SceneObject m_Done;
    public SceneObject m_Next;

    protected override void Show(TriModeInfoData stage)
    {
        STAGE_STATE state = Dome.GetState(stage);
        stageNameText.text = $"{stage.stageID}";
        m_Done.Active = state == STAGE_STATE.OPENED;
        m_Next.Active = state == STAGE_STATE.CURRENT;
        m_Points.text = $"+{stage.tpPoint}";
        PlayQuestRewardData.ShowAll(rewardRow, stage.GetPlayQuestInfoData().GetFirstRewardDatas());
    }
}
