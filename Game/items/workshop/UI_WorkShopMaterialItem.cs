namespace Plumefrolic;

/// <summary>A slot of a recipe into which the player puts a piece.</summary>
public sealed class UI_WorkShopMaterialItem : Component
{
    public SceneObject m_Asking;
    public UI_RewardItem mMatItem;
    public Q4Text m_Condition;
    public Q4Text mMatItemName;

    /// <summary>Shows that the piece in a full slot can be replaced.</summary>
    public SceneObject mBtnMatChange;

    int groupId, conditionId;

    /// <summary>0 for an empty slot.</summary>
    public ulong ServerIndex { get; private set; }

    public WORKSHOP_CONDITION_ITEM_INFO Info
    {
        get
        {
            ServerItemData piece = Inventory.GetHaveItem(ServerIndex);
            return new WORKSHOP_CONDITION_ITEM_INFO
            {
                conditionGroupID = groupId, conditionSubGroupID = conditionId,
                iteminfo = new ITEM_SIMPLE_INFO
                {
                    itemUniqueId = Inventory.GetServerUniqueId(ServerIndex), itemId = piece.table_idx, itemCount = piece.Count,
                    gearType = piece.itemInfo.IsGear() ? ItemManager.GetServerGearType(piece.itemInfo.type) : eGEAR_TYPE.WOOD,
                },
            };
        }
    }

    /// <summary>Empties the slot.</summary>
    public void Init(IGrouping<int, WorkShopConditionMaterialData> slot)
    {
        (groupId, conditionId) = (slot.First().matGroupId, slot.Key);
        m_Condition.text = string.Join(", ", slot.Select(static row => row.GetDescStr()).Distinct());
        SetConditionMaterial(0);
    }

    public void SetConditionMaterial(ulong serverIndex)
    {
        ServerIndex = serverIndex;
        ServerItemData piece = Inventory.GetHaveItem(serverIndex);
        m_Asking.Active = serverIndex == 0;
        mMatItem.Object.Active = mBtnMatChange.Active = serverIndex != 0;
        mMatItemName.text = serverIndex == 0 ? CTextData.GetText("WORKSHOP_TEXT_6") : GearText.NameAndLevel(piece);
        if (serverIndex != 0) mMatItem.SetOwnedPiece(piece);
    }

    public void OnClick() => UIWindowManager.Instance?.ShowPopupWorkShopConditionMaterialSelect(
        new CraftChoice(groupId, conditionId, [.. Object.GetInParents<UI_WorkShopMaterial>()!.ChosenKeys], SetChosen));

    void SetChosen(ulong serverIndex)
    {
        SetConditionMaterial(serverIndex);
        Object.GetInParents<UI_WorkShopMaterial>()!.CheckAvailable();
    }
}
