namespace NetMessage;

public enum eUSER_CRITERION_TYPE : byte
{
    NONE = 0,
    NEW = 1,
    RETURN = 2,
}
