using System.Numerics;

namespace Plumefrolic;

/// <summary>Grows or shrinks an object.</summary>
public sealed class TweenScale : TweenBase
{
    public Vector3 from_;
    public Vector3 to_;

    protected override void Show(float fraction) => Target.LocalScale = Vector3.Lerp(from_, to_, fraction);
}
