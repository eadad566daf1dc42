namespace NetMessage;

public enum eCOMMUNITY_REWARD_TYPE
{
    NONE = 0,
    BLUETOOTH = 1,
    FACEBOOK = 2,
    CPA = 3,
    MAX = 4,
}
