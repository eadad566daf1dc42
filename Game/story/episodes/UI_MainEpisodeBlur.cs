namespace Plumefrolic;

/// <summary>A blurred, darker picture of the episode, as a background for something more important.</summary>
public sealed class UI_MainEpisodeBlur : Component
{
    const float BLUR_DIRECTING_DURATION = 0.5f;
    const float TO_BLUR_SIZE = 3f;

    static readonly Color TO_BLUR_COLOR = new(0.5f, 0.5f, 0.5f, 1f);

    public TextureImage blur;

    /// <summary>Hidden while the picture is taken.</summary>
    public SceneObject ignored;

    StoryTween? darkeningTween;

    protected override void OnCreated() => DisableBlur();

    /// <returns>The duration in seconds.</returns>
    public float EnableBlur(bool useAnimation)
    {
        ignored.Active = false;
        BlurredScreenshot.Request(TO_BLUR_SIZE, picture =>
        {
            if (this == null) return;
            ignored.Active = true;
            blur.Texture = picture;
            blur.Object.Active = picture is not null;
            Color from = Color.White.WithAlpha(0f);
            darkeningTween = new StoryTween(fraction => blur.Color = Color.Lerp(from, TO_BLUR_COLOR, fraction), BLUR_DIRECTING_DURATION,
                TweenEasingType.linear);
            if (useAnimation) darkeningTween.Step(0f);
            else darkeningTween.Finish();
        });
        return useAnimation ? BLUR_DIRECTING_DURATION : 0f;
    }

    public void DisableBlur() => blur.Object.Active = false;

    protected override void OnFrame() => darkeningTween?.Step(Clock.Delta);
}
