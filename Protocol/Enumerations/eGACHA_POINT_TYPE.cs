namespace NetMessage;

public enum eGACHA_POINT_TYPE : byte
{
    eGEAR_GACHA_POINT = 0,
    eCOSTUME_GACHA_POINT = 1,
    eGACHA_POINT_MAX = 2,
}
