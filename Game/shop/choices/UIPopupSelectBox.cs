namespace Plumefrolic;

/// <summary>Several outfits, parts or other items in a box, as large pictures. The player takes one of them.</summary>
public sealed class UIPopupSelectBox : UIPopupBase
{
    public Q4Text mPopupTitle;
    public Q4Text mPopupInfoTxt;
    public InfinityScrollView mContentsObj;

    Action<SelectPackageData>? take;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        take = metadata?.Get<Action<SelectPackageData>>("take");
        List<SelectPackageData> choices = CPackageShop.Instance.GetSelectPackageItemsById(metadata.Get("selectPackageId", 0)) ?? [];
        mPopupTitle.TextKey = choices.FirstOrDefault()?.m_popup_title ?? "";
        mPopupInfoTxt.TextKey = take is null ? "CHOICE_AHEAD" : "CHOICE_DESC";
        mContentsObj.Show(choices);
    }

    public bool IsOpenToTake => take is not null;

    /// <summary>Asks first, because the player gets nothing else from the box.</summary>
    public void OnClickReceive(SelectPackageData pick) =>
        UIWindowManager.Instance?.ShowMessagePopupWithClose(
            CTextData.GetTextFormat(pick.m_popup_desc, CUtil.GetItemName(pick.m_itemType, pick.m_rewardId, pick.m_rewardCount)),
            onConfirmCallback: () =>
            {
                OnClose();
                take?.Invoke(pick);
            });
}
