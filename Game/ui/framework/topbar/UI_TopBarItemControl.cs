namespace Plumefrolic;

/// <summary>Shows the items that the table lists for each menu, and keeps the amounts up to date.</summary>
public sealed class UI_TopBarItemControl : Component
{
    public enum eTopbarItemType
    {
        TOP_TITLE = 0,
        TOP_SCROLL_COIN = 1,
        TOP_GOLD = 2,
        TOP_CASH = 3,
        TOP_CUPIN_KEY = 4,
        TOP_CP = 5,
        TOP_TICKET = 6,
        TOP_MAIL = 7,
        TOP_CHAT = 8,
        TOP_GLOBALMENU = 9,
        TOP_BACK = 10,
        TOP_BIG_TITLE = 11,
        TOP_MISSION = 12,
        TOP_CUPIN = 13,
        TOP_INFORMATION = 14,
        TOP_MELON = 15,
        TOP_FRUITS_SET = 16,
        TOP_COIN = 17,
        TOP_EVENTMODE_TICKET = 18,
        TOP_FRIEND_COIN = 19,
        MAX = 20,
    }

    readonly Dictionary<eTopbarItemType, UI_TopBarItem> topbarItemContainer = [];

    protected override void OnCreated()
    {
        foreach (UI_TopBarItem item in Object.GetAllInChildren<UI_TopBarItem>(includeHidden: true))
            topbarItemContainer.TryAdd(item.eItemType, item);
    }

    protected override void OnEnabled() => Account.OnUpdateMoneyCallback += RefreshMoney;

    protected override void OnDisabled() => Account.OnUpdateMoneyCallback -= RefreshMoney;

    /// <returns>False for a menu without a top bar.</returns>
    public bool SetBarMode(eMENU_MODE menuMode)
    {
        if (MenuTables.Instance.Topbars.Find(row => row.menuMode == menuMode) is not { } bar) return false;
        foreach ((eTopbarItemType type, UI_TopBarItem item) in topbarItemContainer)
        {
            item.IsActive = bar.Shows(type);
            if (item.IsActive) item.SetBarMode(menuMode);
        }
        RefreshMoney();
        return true;
    }

    void RefreshMoney()
    {
        foreach (UI_TopBarItem item in topbarItemContainer.Values)
            if (item is UI_MoneySlot slot) slot.Refresh();
    }
}
