namespace Plumefrolic;

/// <summary>What a place beside the ball's way is measured from: its first bounce, the ball now, or the top of its flight.</summary>
public enum BALLDROPCAMERAXZPIVOT
{
    BOUND = 0,
    BALL = 1,
    HIGHEST = 2,
}
