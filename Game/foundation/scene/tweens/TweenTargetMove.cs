using System.Numerics;

namespace Plumefrolic;

/// <summary>Moves an object from the position of one object to that of another, both read at the start.</summary>
public sealed class TweenTargetMove : TweenBase
{
    public SceneObject from_;
    public SceneObject to_;

    Vector3 startPosition;
    Vector3 endPosition;

    public override void OnReset() => Target.Position = from_.Transform.Position;

    public override void OnStart(Action? finishAction = null)
    {
        (startPosition, endPosition) = (from_.Transform.Position, to_.Transform.Position);
        base.OnStart(finishAction);
    }

    protected override void Show(float fraction) => Target.Position = Vector3.Lerp(startPosition, endPosition, fraction);
}
