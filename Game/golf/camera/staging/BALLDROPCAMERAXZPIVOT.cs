namespace Plumefrolic;

/// <summary>
/// The reference for a position beside the ball's path: its first bounce, the ball's current position, or the highest point of its flight.
/// </summary>
public enum BALLDROPCAMERAXZPIVOT
{
    BOUND = 0,
    BALL = 1,
    HIGHEST = 2,
}
