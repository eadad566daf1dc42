namespace Plumefrolic;

/// <summary>The states of a caddie, beside a golfer in a round or in one of the menus.</summary>
public enum PETSTATE
{
    PS_INIT = 0,
    PS_PUTTINTRO = 1,
    PS_INTRO = 2,
    PS_AIM = 3,
    PS_TAG = 4,
    PS_SHOT = 5,
    PS_SHOTEND = 6,
    PS_CUTIN_GOOD = 7,
    PS_HOLEIN = 8,
    PS_HOLEEND = 9,
    PS_SHOP = 10,
    PS_SHOP_LEVELUP = 11,
    PS_SHOP_GRADEUP = 12,
    PS_COUNT = 13,
}
