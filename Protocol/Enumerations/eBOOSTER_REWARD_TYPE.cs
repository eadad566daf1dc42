namespace NetMessage;

public enum eBOOSTER_REWARD_TYPE : byte
{
    NONE = 0,
    GOLD = 101,
    GEAR_PIECE = 120,
    CADDIE_FOOD = 125,
    COIN = 126,
    CHAR_EXP = 254,
    MAX = 255,
}
