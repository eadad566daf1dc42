namespace Plumefrolic;

/// <summary>One part of what somebody has on. A cross takes back what was only tried.</summary>
public sealed class UI_EquipCostumeSlot : Component
{
    public ITEM_TYPE ui_type;
    public UIRankFrame itemBGImg;
    public Image itemImg;
    public SceneObject cancelBtnObj;
    public SceneObject m_Chosen;
    public Q4Button touchBtn;

    public COSTUME_SLOT_STATE slotState { get; private set; }

    public ItemData SlotData { get; private set; } = ItemData.NULL;

    public Action<UI_EquipCostumeSlot>? Touched { get; set; }

    public void Show(ItemData item, int rank, COSTUME_SLOT_STATE state, bool isChosen)
    {
        (SlotData, slotState) = (item, state);
        itemBGImg.Show(rank);
        itemImg.Object.Active = item.path != "";
        UIUtil.ChangeSprite("Icons/", item.path, itemImg);
        cancelBtnObj.Active = state is COSTUME_SLOT_STATE.WEAR_TRY or COSTUME_SLOT_STATE.LOCK;
        m_Chosen.Active = isChosen;
    }

    public void OnClickSlot() => Touched?.Invoke(this);
}
