namespace Plumefrolic;

/// <summary>The places on a club where effects are attached.</summary>
public enum eCLUB_MOON_EFFECT_PART
{
    HEAD = 0,
    NECK = 1,
    SHAFT = 2,
    COUNT = 3,
}
