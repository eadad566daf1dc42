namespace Plumefrolic;

/// <summary>The content of a card. Each kind turns over in its own way.</summary>
public enum GACHA_REWARD_TYPE
{
    CADDIE_FIRST = 0,
    COSTUME_FIRST = 2,
    COSTUME_LEGEND = 4,
    GEAR = 5,
    GEAR_LEGEND = 6,
    GEAR_SCROLL = 8,
    MONEY = 9,
    BUFF = 11,
    NORMAL = 13,
    EMOTICON = 17,
    NONE = 18,
}
