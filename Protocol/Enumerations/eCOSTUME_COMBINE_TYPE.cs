namespace NetMessage;

public enum eCOSTUME_COMBINE_TYPE : byte
{
    NORMAL = 0,
    EVENT = 1,
    eCOSTUME_COMBINE_MAX = 2,
    eCOSTUME_COMBINE_NONE = 3,
}
