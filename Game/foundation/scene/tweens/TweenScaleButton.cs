using System.Numerics;

namespace Plumefrolic;

/// <summary>Makes a button bounce when it is clicked.</summary>
public sealed class TweenScaleButton : TweenBase, IPointerClick
{
    public Vector3 from_ = new(1.1f);
    public Vector3 to_ = Vector3.One;

    protected override void OnCreated() => (isAutoPlay_, startReset_, loopType_, repeat_) = (false, true, TweenLoopMode.once, 1);

    protected override void Show(float fraction) => Target.LocalScale = Vector3.Lerp(from_, to_, fraction);

    public void OnPointerClick(PointerEvent pointer) => OnStart();
}
