namespace NetMessage;

public enum eUNION_TYPE
{
    ABSOLUTE = 0,
    MULTIPLICATION = 1,
    ADDITION = 2,
    COUNT = 3,
}
