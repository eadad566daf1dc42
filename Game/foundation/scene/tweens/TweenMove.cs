using System.Numerics;

namespace Plumefrolic;

/// <summary>Moves an object.</summary>
public sealed class TweenMove : TweenBase
{
    public Vector3 from_;
    public Vector3 to_;
    public bool isLocal_;

    protected override void Show(float fraction)
    {
        Vector3 point = Vector3.Lerp(from_, to_, fraction);
        if (isLocal_) Target.LocalPosition = point;
        else Target.Position = point;
    }
}
