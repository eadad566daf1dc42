namespace NetMessage;

public enum eCADDIE_TYPE : byte
{
    P01 = 0,
    P02 = 1,
    P03 = 2,
    P04 = 3,
    P05 = 4,
    P06 = 5,
    P07 = 6,
    P08 = 7,
    P09 = 8,
    P10 = 9,
    P11 = 10,
    P12 = 11,
    P13 = 12,
    P14 = 13,
    P15 = 14,
    MAX = 15,
    NONE = 255,
}
