namespace Q4;

/// <summary>How lucky a fitting was. The golfer's comment depends on it.</summary>
public enum eGEAR_FITTING_RESULT
{
    NORMAL,
    BEST,
    MAX,
}
