namespace Plumefrolic;

/// <summary>One of several things to choose from, as a large picture.</summary>
public sealed class UI_PopupSelectBoxItem : InfinityCell<SelectPackageData>
{
    public UIRankFrame m_Frame;
    public Image m_Image;
    public UIMiniTooltipLauncher m_Tooltip;
    public Q4Text m_Name;
    public Q4Text m_Note;
    public Q4Button m_selectBtn;

    SelectPackageData cur_data;

    UIPopupSelectBox Box => Object.GetAbove<UIPopupSelectBox>()!;

    protected override void Show(SelectPackageData entry)
    {
        cur_data = entry;
        m_Frame.Show((int)Items.GetItem(entry.m_rewardId).rank);
        UIUtil.ShowPicture(entry.m_itemImage, m_Image);
        CUtil.SetMiniTooltipLauncher(m_Tooltip, entry.m_itemType, entry.m_rewardId);
        m_Name.text = CUtil.GetItemName(entry.m_itemType, entry.m_rewardId);
        m_Note.text = Bag.IsExistItemToScriptIdx(entry.m_rewardId) ? CTextData.GetText("GOODS_OWNED") : "";
        m_selectBtn.Object.Active = Box.IsOpenToTake;
    }

    public void OnClickReceive() => Box.OnClickReceive(cur_data);
}
