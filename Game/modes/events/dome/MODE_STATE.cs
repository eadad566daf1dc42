namespace Plumefrolic;

/// <summary>How far a week of the challenge is.</summary>
public enum MODE_STATE
{
    NONE,
    OPENED,
    READY,
    CLOSED,
    MAX,
}
