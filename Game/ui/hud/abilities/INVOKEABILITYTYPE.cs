namespace Plumefrolic;

/// <summary>What brings abilities into force.</summary>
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
