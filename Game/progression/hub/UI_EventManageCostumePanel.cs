/*
 * Shows a button for each golfer who can wear the outfit, while the title, colors and remaining
 * time come from the first row alone and the time is renewed on each tick.
 */
namespace Plumefrolic;

/// <summary>One outfit, which can be bought for several golfers.</summary>
public sealed class UI_EventManageCostumePanel : Component
{
    public Q4Text costumePackageTitle;
    public Q4Text costumePackagePeriod;

    /// <summary>The first golfer is the template.</summary>
    public SceneObject m_Golfers;

    ShopEventData firstRow;
    SecondTicker ticker;

    /// <param name="rows">One for each golfer.</param>
    public void SetCostumePanelInfo(IReadOnlyList<ShopEventData> rows)
    {
        // The list must not be empty; the events board calls this only when it has found outfits.
        firstRow = rows[0];
        costumePackageTitle.TextKey = firstRow.stringTitle;
        firstRow.ApplyColors(costumePackageTitle);
        ShowTime();
        ShopEventData[] availableRows =
            [.. rows.Where(static row => Golfers.hasCharacterSlotFormal(row.charType) && row.GetShopItemData() is not null)];
        // Sized after filtering, so golfers without a slot and rows without an offer leave no gap.
        List<UI_EventManageCostumeButton> buttons = UIUtil.ResizeChildren<UI_EventManageCostumeButton>(m_Golfers.Transform,
            availableRows.Length);
        for (int i = 0; i < availableRows.Length; i++) buttons[i].SetInfo(availableRows[i].charType, availableRows[i].GetShopItemData()!);
    }

    protected override void OnFrame()
    {
        if (ticker.HasTicked()) ShowTime();
    }

    void ShowTime() =>
        costumePackagePeriod.text = TimeManager.GetRemainTimeString(firstRow.IsShowRemainTimeSpan(), eTIME_FORMAT.MODE_COMMON);
}
