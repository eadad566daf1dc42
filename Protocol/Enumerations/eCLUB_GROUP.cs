namespace NetMessage;

public enum eCLUB_GROUP
{
    CG_DRIVER = 0,
    CG_WOODS = 1,
    CG_IRON = 2,
    CG_WEDGE = 3,
    CG_PUTTER = 4,
    CG_COUNT = 5,
}
