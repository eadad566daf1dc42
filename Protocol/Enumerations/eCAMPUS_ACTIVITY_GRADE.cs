namespace NetMessage;

public enum eCAMPUS_ACTIVITY_GRADE : byte
{
    LOW = 0,
    NORMAL = 1,
    HIGH = 2,
    PERFECT = 3,
    NONE = 4,
}
