namespace Plumefrolic;

/// <summary>
/// Animates one property of its object from start to end, automatically or on request. As part of a <see cref="TweenGroup"/> it animates
/// the parent object instead.
/// </summary>
public abstract class TweenBase : Component
{
    public bool isAutoPlay_ = true;
    public float duration_ = 1f;
    public float delay_;
    public TweenEasingType easingType_ = TweenEasingType.linear;
    [Optional] public Curve? animationCurve_;
    public TweenLoopMode loopType_ = TweenLoopMode.once;

    /// <summary>The number of runs; negative to repeat until stopped.</summary>
    public int repeat_ = -1;

    public bool ignoreTimeScale_;

    /// <summary>Shows the start during the delay.</summary>
    public bool startReset_ = true;

    public UIEvent finishEvent_ = new();

    Action? finish;
    double time;

    internal bool isGroupPlay_ { get; set; }

    public bool Playing { get; private set; }

    /// <summary>The length of one run in seconds.</summary>
    protected virtual float Length => duration_;

    protected Transform Target => isGroupPlay_ && Transform.Parent is { } parent ? parent : Transform;

    /// <summary>Shows the state between start (0) and end (1); some easings overshoot.</summary>
    protected abstract void Show(float fraction);

    public virtual void OnReset() => Show(0f);

    /// <summary>Plays from the start, even if it is already running.</summary>
    /// <param name="finishAction">Called at the end, before the template's own event.</param>
    public virtual void OnStart(Action? finishAction = null)
    {
        TweenStop();
        if (startReset_) OnReset();
        (finish, time, Playing) = (finishAction, 0, true);
    }

    /// <summary>Stops at the current state without raising the end event.</summary>
    public virtual void TweenStop() => Playing = false;

    /// <summary>Jumps to the end in the next frame.</summary>
    public void TweenSkip() => time = double.PositiveInfinity;

    /// <summary>Restarts, including the delay.</summary>
    public void TweenReset() => time = 0;

    protected override void OnStarted()
    {
        if (isAutoPlay_ && !isGroupPlay_ && !Playing) OnStart();
    }

    protected override void OnDisabled() => TweenStop();

    protected override void OnFrame()
    {
        if (!Playing) return;
        time += ignoreTimeScale_ ? Clock.RealDelta : Clock.Delta;
        if (time < delay_) return;
        double plays = Length > 0f ? (time - delay_) / Length : double.PositiveInfinity;
        int max = Math.Max(repeat_, 1);
        if (double.IsInfinity(plays) || repeat_ >= 0 && plays >= max)
        {
            End(max);
            return;
        }
        float fraction = (float)(plays - Math.Floor(plays));
        Show(Ease(loopType_ == TweenLoopMode.pingPong && (int)plays % 2 == 1 ? 1f - fraction : fraction));
    }

    protected void End(int plays)
    {
        Playing = false;
        Show(Ease(loopType_ == TweenLoopMode.pingPong && plays % 2 == 0 ? 0f : 1f));
        OnEnded();
        finish?.Invoke();
        finishEvent_.Raise();
    }

    protected virtual void OnEnded() { }

    float Ease(float fraction) =>
        easingType_ == TweenEasingType.animationCurve && animationCurve_ is { } curve
            ? curve.At(fraction) : TweenEasing.Of(easingType_, fraction);
}
