namespace Q4;

/// <summary>A placeholder for fades with a clip, which aren't used.</summary>
public sealed class UIFadeInOutAnimationControl : UIFadeInOutControl
{
    public override void Initialize() => FadingEffectType = eFadingEffectType.animation;

    public override void StartFadeInOut(eFadingType fadingType) { }
}
