namespace Plumefrolic;

/// <summary>The lists of missions. Each has its own requests for rewards, and mission numbers are unique only within a list.</summary>
public enum eMISSION_LIST
{
    DAILY,
    WEEKLY,
    CHALLENGE,
    EVENT_DAILY,
    EVENT,
    CARE,
}
