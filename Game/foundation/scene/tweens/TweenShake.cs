using System.Numerics;

namespace Plumefrolic;

/// <summary>Shakes an object with decreasing strength until it rests at its old position or slightly beside it.</summary>
public class TweenShake : TweenBase
{
    public Vector2 intensity_ = Vector2.One;

    /// <summary>The number of swings; -1 to jump in every frame.</summary>
    public int durationPerShakingCount_ = -1;

    public Vector2 moveOffset_;

    Vector2 rest;
    Vector2 from;
    Vector2 to;
    int swing = -1;

    protected virtual Vector2 Place
    {
        get => new(Target.LocalPosition.X, Target.LocalPosition.Y);
        set => Target.LocalPosition = new Vector3(value, Target.LocalPosition.Z);
    }

    public override void OnReset() { }

    public override void OnStart(Action? finishAction = null)
    {
        base.OnStart(finishAction);
        (rest, swing) = (Place, -1);
        from = to = rest;
    }

    /// <summary>If a shake is stopped early, the object returns to its old position.</summary>
    public override void TweenStop()
    {
        if (Playing) Place = rest;
        base.TweenStop();
    }

    protected override void OnEnded() => Place = rest + moveOffset_;

    protected override void Show(float fraction)
    {
        if (durationPerShakingCount_ == -1)
        {
            Place = Aside(fraction);
            return;
        }
        float swings = fraction * Math.Max(durationPerShakingCount_, 1);
        if ((int)swings != swing) (swing, from, to) = ((int)swings, Place, Aside(fraction));
        Place = Vector2.Lerp(from, to, swings - swing);
    }

    Vector2 Aside(float fraction)
    {
        var jump = new Vector2(RandomSource.Shared.Range(-1f, 1f), RandomSource.Shared.Range(-1f, 1f));
        return rest + jump * intensity_ * (1f - fraction) + moveOffset_ * fraction;
    }
}
