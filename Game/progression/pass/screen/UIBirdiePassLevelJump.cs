namespace Plumefrolic;

/// <summary>Behind the player's level on the road: the next one for gems.</summary>
public sealed class UIBirdiePassLevelJump : InfinityCell<BiridiePassRuleData>
{
    public UIPrize m_Price;

    protected override void Show(BiridiePassRuleData season) => m_Price.Show(season.m_levelJumpCostType, 0, season.m_levelJumpCostCount);

    public void OnClickLevelJump() => UIWindowManager.Instance?.ShowBirdiePassLevelJumpPopup();
}
