namespace Plumefrolic;

/// <summary>The phases of a challenge week.</summary>
public enum MODE_STATE
{
    NONE,
    OPENED,
    READY,
    CLOSED,
    MAX,
}
