namespace NetMessage;

public enum eCHAR_TYPE : byte
{
    D01 = 0,
    D02 = 1,
    D03 = 2,
    D04 = 3,
    D05 = 4,
    D06 = 5,
    TYPE_COUNT = 6,
    ALL = 100,
    NONE = 255,
}
