namespace NetMessage;

public enum eCADDIE_COSTUME
{
    HEAD = 0,
    BODY = 1,
    BAG = 2,
    MAX = 3,
}
