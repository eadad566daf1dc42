namespace Engine;

enum WaitPoint
{
    Frame,
    FrameEnd,
}

/// <summary>What a routine can wait for besides the next frame.</summary>
public abstract class Wait
{
    /// <summary>Waits until this frame has been drawn.</summary>
    public static readonly Wait FrameEnd = new EndOfFrame();

    /// <summary>Waits in game time, which stands still while the game does.</summary>
    public static Wait Seconds(float seconds) => new GameSeconds(seconds);

    public static Wait RealSeconds(float seconds) => new RealTimeSeconds(seconds);

    public static Wait Until(Func<bool> condition) => new Condition(condition);

    internal virtual WaitPoint Point => WaitPoint.Frame;

    internal virtual void Begin() { }

    internal abstract bool IsOver { get; }

    sealed class EndOfFrame : Wait
    {
        internal override WaitPoint Point => WaitPoint.FrameEnd;

        internal override bool IsOver => true;
    }

    sealed class GameSeconds(float seconds) : Wait
    {
        float end;

        internal override void Begin() => end = Clock.Time + seconds;

        internal override bool IsOver => Clock.Time >= end;
    }

    sealed class RealTimeSeconds(float seconds) : Wait
    {
        double end;

        internal override void Begin() => end = Clock.RealTime + seconds;

        internal override bool IsOver => Clock.RealTime >= end;
    }

    sealed class Condition(Func<bool> condition) : Wait
    {
        internal override bool IsOver => condition();
    }
}
