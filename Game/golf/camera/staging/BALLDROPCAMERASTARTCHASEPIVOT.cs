namespace Plumefrolic;

/// <summary>
/// When the camera starts to follow the ball: when it flies away from the camera, comes near, has bounced for a while, or is far away.
/// </summary>
public enum BALLDROPCAMERASTARTCHASEPIVOT
{
    DOT = 0,
    APPROACH = 1,
    BOUNDTIME = 2,
    AWAYDIST = 3,
}
