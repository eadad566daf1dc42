namespace Plumefrolic;

/// <summary>A piece of clothing in the list of a fitting room.</summary>
public sealed class UI_EquipCostume : InfinityCell<UI_EquipCostumeData>
{
    public UIRankFrame m_Frame;
    public Image itemImage;
    public SceneObject m_StarRow;
    public SceneObject[] m_Stars;
    public Q4Text m_Name;
    public SceneObject itemBuyCostObj;
    public Q4Text itemCostText;
    public SceneObject itemEquipImage;

    /// <summary>The number of pieces, shown while one of them is worn.</summary>
    public Q4Text m_WornCount;
    public Q4Text itemCountText;
    public SceneObject itemSelectImage;
    public SceneObject itemNewImage;
    public SceneObject itemLockObj;
    public Image preview_characterLimitImg;

    UI_Costume Panel => field ??= ScrollView.Object.GetInParents<UI_Costume>()!;

    public UI_EquipCostumeData Data { get; private set; }

    UIMiniTooltipLauncher Tooltip => field ??= m_Frame.Object.Get<UIMiniTooltipLauncher>()!;

    protected override void OnCreated()
    {
        base.OnCreated();
        Tooltip.tooltipUpdateText = Describe;
    }

    protected override void Show(UI_EquipCostumeData entry)
    {
        Data = entry;
        (Tooltip.tableIndex, Tooltip.serverIndex) = (entry.IsFree ? 0 : entry.Item.table_idx, entry.Owned?.server_idx ?? 0);
        m_Frame.Show(entry.Rank);
        UIUtil.ChangeSprite("Icons/", entry.Item.path, itemImage);
        itemImage.Object.Active = entry.Item.path != "";
        m_StarRow.Active = !entry.IsFree;
        UIUtil.ShowFirst(m_Stars, entry.Rank);
        m_Name.text = entry.IsFree ? CTextData.GetText(entry.Item.name) : "";
        bool isForSale = entry.Owned is null && !entry.IsFree && entry.Item.buyCan;
        itemBuyCostObj.Active = isForSale && !Panel.IsPreview;
        if (itemBuyCostObj.Active) itemCostText.text = CUtil.GetMoneyCommaString(entry.Item.buyCostumeCost);
        preview_characterLimitImg.Object.Active = Panel.IsPreview;
        if (Panel.IsPreview) UIUtil.ShowGolferIcon(entry.Item.characterlimit, preview_characterLimitImg);
        ShowMarks();
    }

    /// <summary>Updates everything that can change without a new list.</summary>
    public void ShowMarks()
    {
        bool isWorn = Panel.IsWorn(Data);
        itemEquipImage.Active = isWorn;
        string countText = Data.Count > 1 ? $"x{Data.Count}" : "";
        m_WornCount.Object.Active = countText != "";
        m_WornCount.text = countText;
        itemCountText.text = Data.Owned is null || isWorn ? "" : countText != "" ? countText : CTextData.GetText("GOODS_OWNED");
        itemSelectImage.Active = Panel.IsChosen(Data);
        itemNewImage.Active = Data.Owned?.is_new == true;
        itemLockObj.Active = Panel.IsLocked(Data);
    }

    /// <summary>The piece's name, and how much of its set the player has.</summary>
    string Describe()
    {
        string text = $"{CTextData.GetText(Data.Item.name)}\n{CTextData.GetText(Data.Item.getDesc)}".TrimEnd();
        string? set = Costumes.GetCostumeBookSet(Data.Item.table_idx)?.GetOwnedText()
            ?? CCaddieData.Instance.GetOutfitOf(Data.Item)?.GetOwnedText();
        return set is null ? text : $"{text}\n{set}";
    }

    public void OnClickCostume() => Panel.OnClickItem(Data);
}
