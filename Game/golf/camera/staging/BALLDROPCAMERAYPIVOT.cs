namespace Plumefrolic;

/// <summary>What the height of a place beside the ball's way is measured from.</summary>
public enum BALLDROPCAMERAYPIVOT
{
    GROUND = 0,
    BALL = 1,
    HIGHEST = 2,
}
