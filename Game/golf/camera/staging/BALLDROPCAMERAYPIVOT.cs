namespace Plumefrolic;

/// <summary>The reference for the height of a position beside the ball's path.</summary>
public enum BALLDROPCAMERAYPIVOT
{
    GROUND = 0,
    BALL = 1,
    HIGHEST = 2,
}
