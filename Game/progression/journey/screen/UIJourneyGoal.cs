namespace Plumefrolic;

/// <summary>What the end of a lap brings.</summary>
public sealed class UIJourneyGoal : Component
{
    /// <summary>The lap.</summary>
    public int m_Round;

    public Image m_CompleteRewardIconImage;
    public Q4Text m_CompleteRewardCountText;
    public UIMiniTooltipLauncher m_CompleteRewardToolTip;
    public SceneObject m_CompleteRewardCheck;

    /// <summary>The player stands right there.</summary>
    public SceneObject m_CompleteRewardReceive;

    public void Show(int lapsDone, bool isThere)
    {
        if (Journey.GetPromise(m_Round, StartQuestManager.MAX_TILE_COUNT) is not { } promise) return;
        UIUtil.ShowItemIcon(promise.rewardType, promise.rewardId, m_CompleteRewardIconImage);
        m_CompleteRewardCountText.text = promise.rewardValue > 1 ? $"x{promise.rewardValue}" : CUtil.GetItemName(promise.rewardType, promise.rewardId);
        CUtil.SetMiniTooltipLauncher(m_CompleteRewardToolTip, promise.rewardType, promise.rewardId);
        m_CompleteRewardCheck.Active = lapsDone >= m_Round;
        m_CompleteRewardReceive.Active = isThere && lapsDone == m_Round - 1;
    }
}
