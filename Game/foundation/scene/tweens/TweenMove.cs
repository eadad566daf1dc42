using System.Numerics;

namespace Plumefrolic;

/// <summary>Moves an object.</summary>
public sealed class TweenMove : TweenBase
{
    public Vector3 from_;
    public Vector3 to_;
    public bool isLocal_;

    protected override void Show(float share)
    {
        Vector3 place = Vector3.Lerp(from_, to_, share);
        if (isLocal_) Target.LocalPosition = place;
        else Target.Position = place;
    }
}
