namespace Plumefrolic;

public enum IMPACTCAMERATYPE
{
    NORMAL = 0,
    APPROACH = 1,
    PUTT = 2,
    SKILL = 3,
    PERFECT = 4,
    LOOKCHARACTER = 5,
    COUNT = 6,
}
