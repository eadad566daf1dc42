namespace Plumefrolic;

/// <summary>The kinds of shots that a task can require.</summary>
public enum GPSHOTSTARTTYPE
{
    APPROACH,
    PUTTING,
    GPSHOTSTARTTYPECOUNT,
}
