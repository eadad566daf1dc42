namespace Plumefrolic;

/// <summary>Several outfits, parts or other items in a box, as large pictures. The player takes one of them.</summary>
public sealed class UIPopupSelectBox : UIPopupBase
{
    public Q4Text mPopupTitle;
    public Q4Text mPopupInfoTxt;
    public InfinityScrollView mContentsObj;

    Action<SelectPackageData>? takeCallback;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        takeCallback = metadata?.Get<Action<SelectPackageData>>("take");
        List<SelectPackageData> choices = CPackageShop.Instance.GetSelectPackageItemsById(metadata.Get("selectPackageId", 0)) ?? [];
        mPopupTitle.TextKey = choices.FirstOrDefault()?.m_popup_title ?? "";
        mPopupInfoTxt.TextKey = takeCallback is null ? "CHOICE_AHEAD" : "CHOICE_DESC";
        mContentsObj.Show(choices);
    }

    public bool CanTake => takeCallback is not null;

    /// <summary>Asks first, because the player gets nothing else from the box.</summary>
    public void OnClickReceive(SelectPackageData choice) =>
        UIWindowManager.Instance?.ShowMessagePopupWithClose(
            CTextData.GetTextFormat(choice.m_popup_desc, CUtil.GetItemName(choice.m_itemType, choice.m_rewardId, choice.m_rewardCount)),
            onConfirmCallback: () =>
            {
                OnClose();
                takeCallback?.Invoke(choice);
            });
}
