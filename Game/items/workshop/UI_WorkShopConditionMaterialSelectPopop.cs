namespace Plumefrolic;

/// <summary>Lets the player pick a piece for a slot of a recipe.</summary>
public sealed class UI_WorkShopConditionMaterialSelectPopop : UIPopupBase
{
    public Q4Text m_Conditions;
    public UIGoodsList m_List;
    public Q4Button m_OKButton;

    /// <summary>Opens the golfers' gear, since worn items aren't offered here.</summary>
    public SceneObject m_BtnWorn;

    CraftChoice? choice;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        choice = metadata?.Get<CraftChoice>(nameof(CraftChoice));
        m_List.OnChosen = ShowButton;
        m_BtnWorn.Active = false;
        if (choice is not null)
        {
            WorkShopManager workshop = Workshop;
            List<ServerItemData> suitableItems = workshop.GetWorkshopConditionMaterialList(choice.GroupId, choice.ConditionId,
                choice.UsedKeys);
            List<WorkShopConditionMaterialData> conditions = workshop.GetConditionMaterial(choice.GroupId, choice.ConditionId);
            m_BtnWorn.Active = suitableItems.Count == 0 && conditions.Any(static row => row.matType == eITEM_TYPE.GEAR);
            m_Conditions.text = string.Join('\n', conditions.Select(static row => row.GetDescStr()));
            m_List.Show([.. suitableItems
                .Select(piece => new ShelfItem(piece.itemInfo, piece.GetTotalStat(), piece)
                {
                    Copies = piece.itemInfo.IsGear() ? 0 : WorkShopManager.GetCountLeft(piece, choice.UsedKeys),
                })], chosen: null, resetPosition: true);
        }
        ShowButton();
    }

    void ShowButton() => m_OKButton.Interactable = m_List.Chosen is not null;

    public void OnClickWorn() => UIWindowManager.Instance?.ShowGearManage();

    public void OnClickOK()
    {
        choice?.OnChosen(m_List.Chosen!.Owned!.server_idx);
        OnClose();
    }
}
