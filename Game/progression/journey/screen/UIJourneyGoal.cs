namespace Plumefrolic;

/// <summary>The prize at the end of a lap.</summary>
public sealed class UIJourneyGoal : Component
{
    /// <summary>The number of the lap.</summary>
    public Q4Text m_Round;

    public Image m_CompleteRewardIconImage;
    public Q4Text m_CompleteRewardCountText;
    public UIMiniTooltipLauncher m_CompleteRewardToolTip;
    public SceneObject m_CompleteRewardCheck;

    /// <summary>Shown when the player is at this stop.</summary>
    public SceneObject m_CompleteRewardReceive;

    public void Show(int round, int lapsDone, bool isPlayerThere)
    {
        if (Journey.GetPreviewMission(round, StartQuestManager.MAX_TILE_COUNT) is not { } mission) return;
        m_Round.text = $"{round}";
        UIUtil.ShowItemIcon(mission.rewardType, mission.rewardId, m_CompleteRewardIconImage);
        m_CompleteRewardCountText.text = mission.rewardValue > 1
            ? $"x{mission.rewardValue}" : CUtil.GetItemName(mission.rewardType, mission.rewardId);
        CUtil.SetMiniTooltipLauncher(m_CompleteRewardToolTip, mission.rewardType, mission.rewardId);
        m_CompleteRewardCheck.Active = lapsDone >= round;
        m_CompleteRewardReceive.Active = isPlayerThere && lapsDone == round - 1;
    }
}
