namespace Plumefrolic;

/// <summary>One part of the way in which a shot is seen. Made when it begins; what it remembers ends with it.</summary>
abstract class ShotView(ShotCamera shot)
{
    public abstract IMPACTCAMERAPHASE Phase { get; }

    protected ShotCamera Shot => shot;

    /// <returns>The view that goes on from here: this one or the next.</returns>
    public abstract ShotView Step(CPlayer golfer, in BallSight ball, float seconds);
}
