namespace NetMessage;

public enum eSHOT_RECORD_TYPE
{
    NONE = 0,
    PUTT_SUCCESS = 1,
    PUTT_TOTAL = 2,
    CHIPIN_SUCCESS = 3,
    CHIPIN_TOTAL = 4,
    MAX = 5,
}
