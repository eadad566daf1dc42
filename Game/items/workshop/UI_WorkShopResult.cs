namespace Plumefrolic;

/// <summary>What has been made, or chosen as a prize. It can be looked at for a moment before the window closes.</summary>
public sealed class UI_WorkShopResult : UIPopupBase
{
    const float MinDisplayTime = 2f;

    public UI_RewardItem m_Made;
    public UIRankFrame m_Frame;
    public SceneObject[] m_RankStars;

    double closableTime;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        if (metadata?.Get<ITEM_INFO>(nameof(ITEM_INFO)) is not { } result) return;
        closableTime = Clock.RealTime + MinDisplayTime;
        m_Made.SetReward(result);
        m_Made.ChangeTextDirty(m_Made.ItemName); // like its recipe
        int rank = (int)(Items.Find(result.itemId)?.rank ?? eITEM_RANK.NORMAL);
        m_Frame.Show(rank); // like its recipe, even for prizes without a rank
        UIUtil.ShowFirst(m_RankStars, rank);
    }

    public override bool TouchBackButtonClose() => Clock.RealTime >= closableTime;

    public override void OnClose()
    {
        if (TouchBackButtonClose()) base.OnClose();
    }
}
