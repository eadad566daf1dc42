namespace Plumefrolic;

/// <summary>The directions of a golfer's eyes; left and right are the golfer's own.</summary>
public enum GAZE
{
    AHEAD,
    LEFT,
    RIGHT,
}
