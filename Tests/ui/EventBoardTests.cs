using Q4;

namespace Plumefrolic.Tests;

public sealed class EventBoardTests : WidgetTest
{
    /// <summary>Whoever fetches gems for something on the board finds the way back to it on the counter's shelves.</summary>
    [Fact]
    public void What_leads_to_the_board_also_does_so_from_above_it()
    {
        Windows.ShowPopupEventManager(EVENTMANEGE_TABTYPE.PACKAGE);
        Run(0.5f);
        Windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, nameof(UI_CashShop));
        Run(0.5f);
        CCashShopItemData way = CCashShop.Instance.GetItem(3019)!;
        Assert.True(way.IsEventItem);
        Windows.AskToBuy(way);
        Run(0.5f);
        Assert.IsType<UI_EventManagePopup>(Windows.GetPopupInfo(UIWindowBase.EnumUIWindowType.menuPopup).LastPopup);
    }
}
