namespace Plumefrolic;

/// <summary>Several items in a box, of which the player takes one. Until then, the box stays where it was.</summary>
public sealed class UIPopupSelectGearBox : UIPopupBase
{
    public Q4Text m_Title;
    public Q4Text m_Info;
    public UIGoodsList m_List;
    public UIGoodsDetail m_Detail;
    public SceneObject m_Hint;
    public Q4Button m_receiveBtn;

    Action<SelectPackageData>? takeCallback;
    List<SelectPackageData> choices = [];

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        takeCallback = metadata?.Get<Action<SelectPackageData>>("take");
        m_receiveBtn.Object.Active = takeCallback is not null;
        choices = CPackageShop.Instance.GetSelectPackageItemsById(metadata.Get("selectPackageId", 0)) ?? [];
        if (choices is [var first, ..])
            (m_Title.TextKey, m_Info.TextKey) = (first.m_popup_title, takeCallback is null ? "CHOICE_AHEAD" : first.m_popup_desc);
        m_List.OnChosen = ShowChosen;
        m_List.Show([.. choices.Select(static choice => Items.GetItem(choice.m_rewardId))
            .Select(static item => new ShelfItem(item, item.gearInfo.GetStats(),
                null) { IsDuplicate = Inventory.GetHaveItemByTableId(item.table_idx) != ServerItemData.NULL })], chosen: null,
                resetPosition: true);
        ShowChosen();
    }

    void ShowChosen()
    {
        m_Detail.Object.Active = m_List.Chosen is not null;
        m_Hint.Active = m_List.Chosen is null;
        if (m_List.Chosen is { } chosen) m_Detail.Show(chosen, Golfers.CurrentCharacter);
        m_receiveBtn.Interactable = m_List.Chosen is not null;
    }

    public void OnClickReceive()
    {
        SelectPackageData choice = choices.Find(choice => choice.m_rewardId == m_List.Chosen!.Item.table_idx)!;
        OnClose();
        takeCallback?.Invoke(choice);
    }
}
