namespace Plumefrolic;

/// <summary>A place of the campus, and whether it is open from the beginning.</summary>
public sealed class TeamActivityPlaceUnlock
{
    [ExcelKey("PLACE_TYPE")] public eCAMPUS_PLACE m_activityPlaceType;
    [ExcelKey("DEFAULT_OPEN")] public bool m_isDefaultOpen;
}
