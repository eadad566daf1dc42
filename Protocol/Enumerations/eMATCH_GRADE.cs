namespace NetMessage;

public enum eMATCH_GRADE : byte
{
    TRAINEE = 0,
    ROOKIE = 1,
    STONE = 2,
    IRON = 3,
    BRONZE = 4,
    SILVER = 5,
    GOLD = 6,
    PLATINUM = 7,
    DIAMOND = 8,
    MASTER = 9,
    MASTER_4 = 10,
    MASTER_3 = 11,
    MASTER_2 = 12,
    MASTER_1 = 13,
    GRAND_MASTER = 14,
    LIONET = 15,
    GOLDEN_LIONET = 16,
    GOLDEN_LION = 17,
    MAX = 18,
    INVALID = 19,
}
