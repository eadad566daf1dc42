namespace Plumefrolic;

/// <summary>Decides which items the top bar shows over each menu.</summary>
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
}
