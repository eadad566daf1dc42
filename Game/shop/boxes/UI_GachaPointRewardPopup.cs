namespace Plumefrolic;

/// <summary>Everything that the stamps of the open shop bring.</summary>
public sealed class UI_GachaPointRewardPopup : UIPopupBase
{
    public Q4Text m_TitleText;
    public Q4Text m_GachaRewardCurrentPoint;
    public Q4Text m_GachaRewardLeftTimeText;
    public InfinityScrollView m_PointRewardParent;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_TitleText.TextKey = CGacha.Instance.m_GachaType == eGACHA_POINT_TYPE.eGEAR_GACHA_POINT ? "STAMPS_GEAR" : "STAMPS_CLOTHES";
        Init(resetPosition: true);
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        Init(resetPosition: false);
    }

    void Init(bool resetPosition)
    {
        CGachaPointReward? next = CGacha.Instance.GetGachaPointReward();
        m_GachaRewardCurrentPoint.text = $"{CGacha.Instance.Card.gachaPoint:N0}";
        m_GachaRewardLeftTimeText.text = CGacha.Instance.GetResetText();
        m_PointRewardParent.Show([.. CGacha.Instance.GetGachaPointRewards()], resetPosition ? step => step == next : null, resetPosition);
    }
}

static class GachaPointWindows
{
    public static UIPopupBase? ShowPopupGachaPointReward(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_PREMIUMBOX_MILEAGE_POPUP");
}
