using System.Numerics;

namespace Plumefrolic;

/// <summary>Turns an object by some degrees about one of its own axes.</summary>
public sealed class TweenRotateUI : TweenBase
{
    public Vector3 axis_;
    public Vector3 from_;

    /// <summary>Starts from the object's current rotation.</summary>
    public bool ignoreBase_;

    public float addValue_;

    Quaternion startRotation = Quaternion.Identity;

    public override void OnReset()
    {
        if (!ignoreBase_) Target.Euler = from_;
        startRotation = Target.LocalRotation;
    }

    public override void OnStart(Action? finishAction = null)
    {
        base.OnStart(finishAction);
        OnReset();
    }

    protected override void Show(float fraction) => Target.LocalRotation = startRotation * Turn.About(axis_, addValue_ * fraction);
}
