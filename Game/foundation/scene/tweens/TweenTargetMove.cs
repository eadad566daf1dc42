using System.Numerics;

namespace Plumefrolic;

/// <summary>Moves an object from one other object to a second one.</summary>
public sealed class TweenTargetMove : TweenBase
{
    public SceneObject from_;
    public SceneObject to_;

    protected override void Show(float share) =>
        Target.Position = Vector3.Lerp(from_.Transform.Position, to_.Transform.Position, share);
}
