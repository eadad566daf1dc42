namespace Q4;

public enum eGEAR_FITTING_RESULT
{
    NORMAL,
    BEST,
    MAX,
}
