namespace Plumefrolic;

/// <summary>
/// Shows the golfer's gear, and leads to the bag. It opens where a piece may be missing from a choice because a golfer wears it.
/// </summary>
public sealed class UI_GearManage : UIPopupBase
{
    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        List<UI_EquipItemButton> tiles = Object.GetAllInChildren<UI_EquipItemButton>();
        for (int i = 0; i < tiles.Count; i++) ShowSlot(tiles[i], ITEM_TYPE.WOOD + i);
    }

    /// <summary>Default gear has no level.</summary>
    static void ShowSlot(UI_EquipItemButton tile, ITEM_TYPE type)
    {
        eCHAR_TYPE golfer = Golfers.CurrentCharacter;
        if (Inventory.GetEquipServerIdx(golfer, type) is not 0 and var wornGear) tile.SetData(wornGear);
        else
        {
            tile.Show(Inventory.GetDefaultItem(golfer, type), "");
            tile.image_star.Active = false;
        }
    }

    public void OnClickGear() => Windows.ChangeMenu(eMENU_MODE.GEAR);
}
