namespace Plumefrolic;

/// <summary>One stage of the view of a shot. It is created when the stage starts, and its state ends with it.</summary>
abstract class ShotView(ShotCamera shot)
{
    public abstract IMPACTCAMERAPHASE Phase { get; }

    protected ShotCamera Shot => shot;

    /// <returns>The view for the next frame: this one or its successor.</returns>
    public abstract ShotView Step(CPlayer golfer, in BallSnapshot ball, float seconds);
}
