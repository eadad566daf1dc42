namespace Plumefrolic;

/// <summary>One of several items to choose from, as a large picture.</summary>
public sealed class UI_PopupSelectBoxItem : InfinityCell<SelectPackageData>
{
    public UI_RewardItemIcon m_rewardUI;
    public Q4Text m_Name;
    public Q4Text m_Note;
    public Q4Button m_selectBtn;

    SelectPackageData cur_data;

    UIPopupSelectBox Box => Object.GetInParents<UIPopupSelectBox>()!;

    protected override void Show(SelectPackageData entry)
    {
        cur_data = entry;
        m_rewardUI.SetReward(entry.m_itemType, entry.m_rewardId, entry.m_rewardCount, bShowItemName: false);
        m_rewardUI.ChangeIconDirty(entry.m_itemImage);
        m_Name.text = CUtil.GetItemName(entry.m_itemType, entry.m_rewardId);
        m_Note.text = Inventory.IsExistItemToScriptIdx(entry.m_rewardId) ? CTextData.GetText("GOODS_OWNED") : "";
        m_selectBtn.Object.Active = Box.CanTake;
    }

    public void OnClickReceive() => Box.OnClickReceive(cur_data);
}
