namespace Plumefrolic;

/// <summary>Shows one sprite after the other, each for the whole duration.</summary>
public sealed class TweenSpriteAnimationUI : TweenBase
{
    public Sprite[] sprites_ = [];

    protected override float RunDuration => duration_ * Math.Max(sprites_.Length, 1);

    public override void OnReset() { }

    protected override void Show(float fraction)
    {
        if (sprites_.Length > 0 && Target.Object.TryGet(out Image? image))
            image.Sprite = sprites_[Math.Clamp((int)(fraction * sprites_.Length), 0, sprites_.Length - 1)];
    }
}
