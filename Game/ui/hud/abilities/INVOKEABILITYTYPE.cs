namespace Plumefrolic;

/// <summary>The events that activate abilities.</summary>
public enum INVOKEABILITYTYPE
{
    TURNSTART,
    GETSKILL,
    USESKILL,
    CANCELSKILL,
    USEITEM,
    IMPACT,
    STATCHANGED,
    COUNT,
}
