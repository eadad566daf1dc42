namespace Plumefrolic;

/// <summary>The shelves for boxes.</summary>
public enum UI_GACHA_PAGE
{
    MAIN,
    EQUIP,
    CLOTH,
    CONSUME,
    ETC,
}
