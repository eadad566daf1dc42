namespace Plumefrolic;

/// <summary>One part of the outfit. A cross removes a piece that is only tried on.</summary>
public sealed class UI_EquipCostumeSlot : Component
{
    public ITEM_TYPE ui_type;
    public UIRankFrame itemBGImg;
    public Image itemImg;
    public SceneObject cancelBtnObj;
    public SceneObject m_Chosen;

    /// <summary>The price of a piece that is only tried on.</summary>
    public SceneObject buyInfoObj;
    public Q4Text costBuy;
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
        buyInfoObj.Active = state == COSTUME_SLOT_STATE.LOCK && item.buyCostumeCost > 0;
        costBuy.text = CUtil.GetMoneyCommaString(item.buyCostumeCost);
    }

    public void OnClickSlot() => Touched?.Invoke(this);
}
