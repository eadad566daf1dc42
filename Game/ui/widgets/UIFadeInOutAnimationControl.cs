namespace Q4;

/// <summary>The place of a fade that plays a clip. None does.</summary>
public sealed class UIFadeInOutAnimationControl : UIFadeInOutControl
{
    public override void Initialize() => FadingEffectType = eFadingEffectType.animation;

    public override void StartFadeInOut(eFadingType fadingType) { }
}
