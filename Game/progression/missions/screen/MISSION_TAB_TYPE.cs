namespace Plumefrolic;

public enum MISSION_TAB_TYPE
{
    DAILY,
    WEEKLY,
    CHALLENGE,
    EVENT,
    CARE,
    MAX,
}
