namespace NetMessage;

public enum eSHOT_TYPE : byte
{
    NOTHING_SHOT = 0,
    NORMAL = 1,
    TIMEOVER = 2,
    UNPLAYABLE = 3,
    MULIGUN = 4,
    OB = 5,
    EXTRA_TIME_SHOT = 6,
}
