namespace Plumefrolic;

/// <summary>One outfit, which can be bought for several golfers.</summary>
public sealed class UI_EventManageCostumePanel : Component
{
    public Q4Text costumePackageTitle;
    public Q4Text costumePackagePeriod;

    /// <summary>The first golfer is the template.</summary>
    public SceneObject m_Golfers;

    /// <param name="rows">One for each golfer.</param>
    public void SetCostumePanelInfo(IReadOnlyList<ShopEventData> rows)
    {
        costumePackageTitle.TextKey = rows[0].stringTitle;
        rows[0].ApplyColors(costumePackageTitle);
        costumePackagePeriod.text = TimeManager.GetRemainTimeString(rows[0].IsShowRemainTimeSpan(), eTIME_FORMAT.MODE_COMMON);
        ShopEventData[] availableRows =
            [.. rows.Where(static row => Golfers.hasCharacterSlotFormal(row.charType) && row.GetShopItemData() is not null)];
        List<UI_EventManageCostumeButton> buttons = UIUtil.ResizeChildren<UI_EventManageCostumeButton>(m_Golfers.Transform,
            availableRows.Length);
        for (int i = 0; i < availableRows.Length; i++) buttons[i].SetInfo(availableRows[i].charType, availableRows[i].GetShopItemData()!);
    }
}
