namespace NetMessage;

public enum eSPEND_TYPE
{
    PUTTINGGUIDE = 0,
    PERFECTDRINK = 1,
    SKILLDRINK = 2,
    DROPZONEGUIDE = 3,
    MULLIGAN = 4,
    TEE = 5,
    BOOSTER = 6,
    WINDSHIELD = 7,
    MAX = 8,
}
