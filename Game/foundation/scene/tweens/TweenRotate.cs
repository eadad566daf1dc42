using System.Numerics;

namespace Plumefrolic;

/// <summary>Turns an object from one set of angles to another.</summary>
public sealed class TweenRotate : TweenBase
{
    public bool isLocal_ = true;
    public Vector3 from_;
    public Vector3 to_;

    protected override void Show(float fraction)
    {
        Vector3 angles = Vector3.Lerp(from_, to_, fraction);
        if (isLocal_) Target.LocalEuler = angles;
        else Target.Euler = angles;
    }
}
