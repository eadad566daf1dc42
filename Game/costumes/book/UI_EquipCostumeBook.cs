namespace Plumefrolic;

/// <summary>A piece in the book. A touch shows it on its golfer.</summary>
public sealed class UI_EquipCostumeBook : Component
{
    /// <summary>The colour of a piece that the player has never owned. It remains recognisable.</summary>
    static readonly Color MissingColor = Color.White.WithAlpha(0.4f);

    public UIRankFrame itemBGImage;
    public SceneObject itemLockImage;
    public Image itemImage;
    public SceneObject itemSelectImage;

    UI_CostumeBook? book;
    ItemData item = ItemData.NULL;

    UIMiniTooltipLauncher Tooltip => field ??= itemBGImage.Object.Get<UIMiniTooltipLauncher>()!;

    protected override void OnCreated() => Tooltip.tooltipUpdateText = Describe;

    public void Show(ItemData newItem, UI_CostumeBook newBook)
    {
        (item, book) = (newItem, newBook);
        Tooltip.tableIndex = item.IsTakeOffItem() ? 0 : item.table_idx;
        bool isCollected = Costumes.IsCompleteItem(item.table_idx);
        itemBGImage.Show((int)item.rank);
        itemLockImage.Active = !isCollected;
        UIUtil.ChangeSprite("Icons/", item.path, itemImage);
        itemImage.Color = isCollected ? Color.White : MissingColor;
        ShowMark();
    }

    string Describe() => $"{CTextData.GetText(item.name)}\n{CTextData.GetText(item.getDesc)}";

    public void ShowMark() => itemSelectImage.Active = book?.IsTried(item) == true;

    public void OnClickCostume() => book?.ChangeCharacterModelCostume(item);
}
