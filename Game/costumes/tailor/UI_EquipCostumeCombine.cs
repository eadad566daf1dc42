namespace Plumefrolic;

/// <summary>Something that can be combined, and how many of it are left.</summary>
public sealed class UI_EquipCostumeCombine : InfinityCell<ServerItemData>
{
    public UIRankFrame itemBGImage;
    public Image itemImage;
    public Q4Text itemCountText;
    public SceneObject itemSelectImage;
    public SceneObject itemEquipImage;
    public SceneObject itemLockObj;
    public SceneObject itemNewImage;
    public Image preview_characterLimitImg;

    ServerItemData ownedItem;

    UI_CostumeCombine Panel => field ??= ScrollView.Object.GetInParents<UI_CostumeCombine>()!;

    protected override void Show(ServerItemData entry)
    {
        ownedItem = entry;
        itemBGImage.Show(entry.rank);
        UIUtil.ChangeSprite("Icons/", entry.itemInfo.path, itemImage);
        preview_characterLimitImg.Object.Active = entry.itemInfo.IsCharacterCostume();
        if (entry.itemInfo.IsCharacterCostume()) UIUtil.ShowGolferIcon(entry.itemInfo.characterlimit, preview_characterLimitImg);
        CUtil.SetMiniTooltipLauncher(itemBGImage.Object.Get<UIMiniTooltipLauncher>(),
            entry.itemInfo.IsCostumePiece() ? eITEM_TYPE.COSTUME_PIECE
                : eITEM_TYPE.COSTUME, entry.table_idx, Inventory.GetServerUniqueId(entry.server_idx));
        ShowMarks();
    }

    public void ShowMarks()
    {
        int chosenCount = Panel.GetChosenCount(ownedItem);
        itemCountText.text = $"x{ownedItem.Count - chosenCount}";
        itemSelectImage.Active = chosenCount > 0;
        itemEquipImage.Active = ownedItem.equip_char_slot != ServerItemData.NOBODY;
        itemLockObj.Active = ownedItem.is_lock != 0;
        itemNewImage.Active = ownedItem.is_new;
    }

    public void OnClickCostume()
    {
        Panel.OnClickItem(ownedItem);
        ShowMarks(); // it has been seen, even if it can't be taken
    }
}
