namespace Plumefrolic;

/// <summary>A worn piece of gear with the stats of its kind, or a worn piece of clothing.</summary>
public sealed class UI_EquipItemButton : Component
{
    public Image image_item;
    public SceneObject image_star;
    public Q4Text text_lv;
    public Q4Text text_item_name;
    public Q4Text text_item_power;
    public Q4Text text_item_impact;
    public Q4Text text_item_control;

    public void SetData(ulong inven_idx)
    {
        ServerItemData wornGear = Inventory.GetHaveItem(inven_idx);
        Show(wornGear.itemInfo, wornGear.itemInfo.IsGear() ? $"{wornGear.enchant_count}" : "");
    }

    public void Show(ItemData item, string level)
    {
        ShowAll(true);
        UIUtil.ChangeSprite("Icons/", item.path, image_item);
        text_lv.text = level;
        if (!item.IsGear()) return;
        text_item_name.TextKey = item.name;
        int[] stats = item.gearInfo.GetStats();
        text_item_power.text = GearText.Points(stats[(int)eABILITY_TYPE.POWER]);
        text_item_impact.text = GearText.Points(stats[(int)eABILITY_TYPE.IMPACT]);
        text_item_control.text = GearText.Points(stats[(int)eABILITY_TYPE.CONTROL]);
    }

    public void ShowAll(bool isVisible) => image_item.Object.Active = image_star.Active = isVisible;
}
