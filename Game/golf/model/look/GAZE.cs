namespace Plumefrolic;

/// <summary>Where a golfer's eyes look, by its own left and right.</summary>
public enum GAZE
{
    AHEAD,
    LEFT,
    RIGHT,
}
