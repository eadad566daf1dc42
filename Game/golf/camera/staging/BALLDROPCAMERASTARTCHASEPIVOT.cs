namespace Plumefrolic;

/// <summary>What makes the eye follow the ball: it flies away from it, comes near, has bounced for a while, or is far gone.</summary>
public enum BALLDROPCAMERASTARTCHASEPIVOT
{
    DOT = 0,
    APPROACH = 1,
    BOUNDTIME = 2,
    AWAYDIST = 3,
}
