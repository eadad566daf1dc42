namespace Plumefrolic;

/// <summary>What has been made. It can be looked at for a moment before the window closes.</summary>
public sealed class UI_WorkShopResult : UIPopupBase
{
    const float Admired = 2f;

    public UIRankFrame m_Frame;
    public Image mIcon;
    public Q4Text mItemName;
    public Q4Text mItemCount;
    public SceneObject[] m_Stars;

    double free;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        if (metadata?.Get<ITEM_INFO>(nameof(ITEM_INFO)) is not { } made) return;
        free = Clock.RealTime + Admired;
        var type = (eITEM_TYPE)made.itemType;
        int rank = (int)(Items.Find(made.itemId)?.rank ?? eITEM_RANK.NORMAL);
        m_Frame.Show(rank);
        UIUtil.ShowItemIcon(type, made.itemId, mIcon);
        CUtil.SetMiniTooltipLauncher(mIcon.Object.Get<UIMiniTooltipLauncher>(), type, made.itemId, made.itemUniqueId);
        mItemName.text = CUtil.GetItemName(type, made.itemId);
        mItemCount.text = made.itemCount > 1 ? $"x{made.itemCount}" : "";
        UIUtil.ShowFirst(m_Stars, rank);
    }

    public override bool TouchBackButtonClose() => Clock.RealTime >= free;

    public override void OnClose()
    {
        if (TouchBackButtonClose()) base.OnClose();
    }
}
