namespace Plumefrolic;

/// <summary>A stop on the way around the lake. The large ones show their prize.</summary>
public sealed class UIJourneyStop : Component
{
    public SceneObject m_Passed;
    public SceneObject m_Ahead;
    [Optional] public Image? m_SpecialRewardIconImage;
    [Optional] public Q4Text? m_SpecialRewardCountText;
    [Optional] public UIMiniTooltipLauncher? m_SpecialRewardToolTip;

    public void Show(bool isPassed, StartQuestMission? mission)
    {
        (m_Passed.Active, m_Ahead.Active) = (isPassed, !isPassed);
        if (mission is null || m_SpecialRewardIconImage is not { } icon) return;
        UIUtil.ShowItemIcon(mission.rewardType, mission.rewardId, icon);
        m_SpecialRewardCountText?.text = $"x{mission.rewardValue}";
        CUtil.SetMiniTooltipLauncher(m_SpecialRewardToolTip, mission.rewardType, mission.rewardId);
    }
}
