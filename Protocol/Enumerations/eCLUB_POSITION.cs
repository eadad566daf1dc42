namespace NetMessage;

public enum eCLUB_POSITION : byte
{
    NONE = 0,
    MASTER = 1,
    SUB_MASTER = 2,
    ACE = 3,
    MEMBER = 4,
    WAIT_MEMBER = 5,
    DELETE_MEMBER = 6,
    MAX = 7,
}
