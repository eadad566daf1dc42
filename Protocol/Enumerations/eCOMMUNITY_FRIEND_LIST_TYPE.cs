namespace NetMessage;

public enum eCOMMUNITY_FRIEND_LIST_TYPE
{
    NONE = 0,
    FRIEND = 1,
    REQUEST = 2,
    ONESIDE = 3,
    MAX = 4,
}
