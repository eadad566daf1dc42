namespace NetMessage;

public enum eBUFF_TYPE
{
    IMPACT = 0,
    CONTROL = 1,
    PERFECT = 2,
    SKILL_GAUGE = 3,
    GUIDE_LINE = 4,
    MULIGUN = 5,
    SLOW = 6,
    TEE = 7,
    DROPZONE_GUIDE = 8,
    REUSE_PUTTGUIDE = 9,
    WINDCUT = 10,
    GOLD = 11,
    SKILLREGEN = 12,
    COUNT = 13,
}
