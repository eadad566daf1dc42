namespace NetMessage;

public enum eSKILL_CARD_ENCHANT : byte
{
    NONE = 0,
    SUCCESS = 1,
    FAIL = 2,
    FAIL_LEVEL_DOWN = 3,
    FAIL_DESTROY = 4,
}
