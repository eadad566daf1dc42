namespace Plumefrolic;

/// <summary>The kinds of shots that a task may ask for.</summary>
public enum GPSHOTSTARTTYPE
{
    APPROACH,
    PUTTING,
    GPSHOTSTARTTYPECOUNT,
}
