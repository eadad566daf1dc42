using System.Numerics;

namespace Plumefrolic;

/// <summary>Shakes an object with decreasing strength until it rests at its old position or slightly beside it.</summary>
public class TweenShake : TweenBase
{
    public Vector2 intensity_ = Vector2.One;

    /// <summary>The number of swings; -1 to jump in every frame.</summary>
    public int durationPerShakingCount_ = -1;

    public Vector2 moveOffset_;

    Vector2 restPosition;
    Vector2 swingStart;
    Vector2 swingEnd;
    int swingIndex = -1;

    protected virtual Vector2 CurrentPosition
    {
        get => new(Target.LocalPosition.X, Target.LocalPosition.Y);
        set => Target.LocalPosition = new Vector3(value, Target.LocalPosition.Z);
    }

    public override void OnReset() { }

    public override void OnStart(Action? finishAction = null)
    {
        base.OnStart(finishAction);
        (restPosition, swingIndex) = (CurrentPosition, -1);
        swingStart = swingEnd = restPosition;
    }

    /// <summary>If a shake is stopped early, the object returns to its old position.</summary>
    public override void TweenStop()
    {
        if (IsPlaying) CurrentPosition = restPosition;
        base.TweenStop();
    }

    protected override void OnEnded() => CurrentPosition = restPosition + moveOffset_;

    protected override void Show(float fraction)
    {
        if (durationPerShakingCount_ == -1)
        {
            CurrentPosition = GetShakenPosition(fraction);
            return;
        }
        float swingProgress = fraction * Math.Max(durationPerShakingCount_, 1);
        if ((int)swingProgress != swingIndex)
            (swingIndex, swingStart, swingEnd) = ((int)swingProgress, CurrentPosition, GetShakenPosition(fraction));
        CurrentPosition = Vector2.Lerp(swingStart, swingEnd, swingProgress - swingIndex);
    }

    Vector2 GetShakenPosition(float fraction)
    {
        var randomOffset = new Vector2(RandomSource.Shared.Range(-1f, 1f), RandomSource.Shared.Range(-1f, 1f));
        return restPosition + randomOffset * intensity_ * (1f - fraction) + moveOffset_ * fraction;
    }
}
