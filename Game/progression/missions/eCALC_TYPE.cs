namespace Plumefrolic;

/// <summary>How a mission changes an amount.</summary>
public enum eCALC_TYPE
{
    MULTIPLE = 0,
    DISCOUNT = 1,
    ADD = 2,
}
