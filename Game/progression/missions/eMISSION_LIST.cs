namespace Plumefrolic;

/// <summary>Where a mission stands, and so who must be asked for its reward. Numbers of missions only count within their list.</summary>
public enum eMISSION_LIST
{
    DAILY,
    WEEKLY,
    CHALLENGE,
    EVENT_DAILY,
    EVENT,
    CARE,
}
