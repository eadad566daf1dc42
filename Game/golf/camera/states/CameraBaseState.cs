namespace Plumefrolic;

/// <summary>A way to look at the round.</summary>
abstract class CameraBaseState
{
    /// <param name="from">Where the eye is now.</param>
    public virtual void Begin(CameraPose from) { }

    public abstract CameraPose Look(CPlayer golfer, float runtime);
}
