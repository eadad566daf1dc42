namespace Plumefrolic;

/// <summary>The offer of the next level for gems. It is placed behind the player's level on the road.</summary>
public sealed class UIBirdiePassLevelJump : InfinityCell<BiridiePassRuleData>
{
    public UIPrize m_Price;

    protected override void Show(BiridiePassRuleData season) => m_Price.Show(season.m_levelJumpCostType, 0, season.m_levelJumpCostCount);

    public void OnClickLevelJump() => UIWindowManager.Instance?.ShowBirdiePassLevelJumpPopup();
}
