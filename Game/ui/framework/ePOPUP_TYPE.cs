namespace Plumefrolic;

/// <summary>The popups that open like menus: from the list of menus, from banners, and from hints about where to get something.</summary>
public enum ePOPUP_TYPE
{
    ATTENDANCE = 0,
    GAME_OPTION = 1,
    CHATTING = 2,
    VEXA_NOTICE = 3,
    DEFAULT = 4,
    MATCH_CATALOG = 5,
    COMPETITION_CATALOG = 6,
    TRAINING_CATALOG = 7,
    BIRDIE_STAMP = 8,
    MAIL = 9,
}
