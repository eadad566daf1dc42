namespace Plumefrolic;

/// <summary>Where on a club its effects hang.</summary>
public enum eCLUB_MOON_EFFECT_PART
{
    HEAD = 0,
    NECK = 1,
    SHAFT = 2,
    COUNT = 3,
}
