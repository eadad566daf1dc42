namespace NetMessage;

public enum eCHAR_POINT
{
    NONE = 0,
    SKILL = 1,
    NATURE = 2,
    PASSIVE_SKILL = 3,
}
