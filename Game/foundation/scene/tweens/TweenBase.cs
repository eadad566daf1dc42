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

    Action? onFinished;
    double elapsedTime;

    internal bool isGroupPlay_ { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>The length of one run in seconds.</summary>
    protected virtual float RunDuration => duration_;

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
        (onFinished, elapsedTime, IsPlaying) = (finishAction, 0, true);
    }

    /// <summary>Stops at the current state without raising the end event.</summary>
    public virtual void TweenStop() => IsPlaying = false;

    /// <summary>Jumps to the end in the next frame.</summary>
    public void TweenSkip() => elapsedTime = double.PositiveInfinity;

    /// <summary>Restarts, including the delay.</summary>
    public void TweenReset() => elapsedTime = 0;

    protected override void OnStarted()
    {
        if (isAutoPlay_ && !isGroupPlay_ && !IsPlaying) OnStart();
    }

    protected override void OnDisabled() => TweenStop();

    protected override void OnFrame()
    {
        if (!IsPlaying) return;
        elapsedTime += ignoreTimeScale_ ? Clock.RealDelta : Clock.Delta;
        if (elapsedTime < delay_) return;
        double runs = RunDuration > 0f ? (elapsedTime - delay_) / RunDuration : double.PositiveInfinity;
        int maxRuns = Math.Max(repeat_, 1);
        if (double.IsInfinity(runs) || repeat_ >= 0 && runs >= maxRuns)
        {
            End(maxRuns);
            return;
        }
        float fraction = (float)(runs - Math.Floor(runs));
        Show(Ease(loopType_ == TweenLoopMode.pingPong && (int)runs % 2 == 1 ? 1f - fraction : fraction));
    }

    protected void End(int runs)
    {
        IsPlaying = false;
        Show(Ease(loopType_ == TweenLoopMode.pingPong && runs % 2 == 0 ? 0f : 1f));
        OnEnded();
        onFinished?.Invoke();
        finishEvent_.Raise();
    }

    protected virtual void OnEnded() { }

    float Ease(float fraction) =>
        easingType_ == TweenEasingType.animationCurve && animationCurve_ is { } curve
            ? curve.At(fraction) : TweenEasing.Evaluate(easingType_, fraction);
}
