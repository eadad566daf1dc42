using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// A character on the left or right of a scene. The speaker is in front, the other one a step back and darker. Animated changes return
/// their duration in seconds.
/// </summary>
public sealed class UI_MainEpisodeCharacter : Component
{
    const TweenEasingType EASE_TYPE = TweenEasingType.easeInOutQuad;
    const float FRAME_IN_POS_X = 313f;
    const float FRAME_OUT_OFFSET_X = 768f;
    const float FADE_ALPHA_DURATION = 1f;
    const float SCALE_IN_OUT_DURATION = 0.2f;
    const float FRAME_IN_OUT_SPEED_PER_SEC = 1200f;
    const float HopSeconds = 0.36f;
    const float HopHeight = 26f;

    static readonly Vector2 SCALE_OUT = new(0.92f);
    static readonly Color SCALE_OUT_COLOR = new(130f / 255f, 130f / 255f, 130f / 255f, 1f);

    public ePosition position;
    public Image image;
    public UIRect rootTransform;

    StoryTween? moveTween, scaleTweener, colorTweener, hopTween;
    Vector2 targetFrameOutPos;

    public enum ePosition
    {
        Left,
        Right,
    }

    float SideSign => position == ePosition.Right ? 1f : -1f;

    protected override void OnCreated() => targetFrameOutPos = new Vector2(SideSign * (FRAME_IN_POS_X + FRAME_OUT_OFFSET_X), 0f);

    /// <summary>Places the character beside the screen.</summary>
    public void Init(Area screenBounds)
    {
        float edge = position == ePosition.Right ? screenBounds.X + screenBounds.Width : screenBounds.X;
        targetFrameOutPos = new Vector2(edge + SideSign * FRAME_IN_POS_X, 0f);
        foreach (StoryTween? change in (ReadOnlySpan<StoryTween?>)[moveTween, scaleTweener, colorTweener, hopTween]) change?.Finish();
        rootTransform.AnchoredPosition = targetFrameOutPos;
        rootTransform.LocalScale = Vector3.One;
        image.Color = Color.White;
    }

    /// <summary>Such as "D01"; empty before anybody has appeared.</summary>
    public string CharacterId { get; private set; } = "";

    /// <param name="spritePath">As in "D01/D01_SMILE".</param>
    public void SetSprite(string spritePath)
    {
        CharacterId = StoryCast.GetCharacterId(spritePath);
        UIUtil.ChangeSprite(StoryCast.FacesPath, spritePath, image);
        image.Transform.LocalScale = EpisodeManager.Instance.GetScale(spritePath);
    }

    public Vector2 GetFrameInPos() => new(SideSign * FRAME_IN_POS_X, 0f);

    public Vector2 GetFrameOutPos() => targetFrameOutPos;

    public static float GetFrameInOutDuration(Vector2 from, Vector2 to) => Vector2.Distance(from, to) / FRAME_IN_OUT_SPEED_PER_SEC;

    public float FrameIn(bool useAnimation) => Move(targetFrameOutPos, GetFrameInPos(), useAnimation);

    public float FrameOut(bool useAnimation) => Move(rootTransform.AnchoredPosition, targetFrameOutPos, useAnimation);

    float Move(Vector2 from, Vector2 to, bool useAnimation)
    {
        float seconds = useAnimation ? GetFrameInOutDuration(from, to) : 0f;
        ReplaceTween(ref moveTween, fraction => rootTransform.AnchoredPosition = Vector2.Lerp(from, to, fraction), seconds);
        return seconds;
    }

    public float FadeIn(bool useAnimation)
    {
        moveTween?.Finish();
        rootTransform.AnchoredPosition = GetFrameInPos();
        if (useAnimation) image.Color = image.Color.WithAlpha(0f);
        return Fade(1f, useAnimation);
    }

    public float FadeOut(bool useAnimation) => Fade(0f, useAnimation);

    float Fade(float alpha, bool useAnimation)
    {
        float seconds = useAnimation ? FADE_ALPHA_DURATION : 0f;
        DoColor(image.Color.WithAlpha(alpha), seconds);
        return seconds;
    }

    /// <param name="isIn">Whether the character comes to the front, like a speaker.</param>
    public float ScaleInOut(bool isIn, bool useAnimation)
    {
        float seconds = useAnimation ? SCALE_IN_OUT_DURATION : 0f;
        DoScale(isIn ? Vector2.One : SCALE_OUT, seconds);
        DoColor(isIn ? Color.White : SCALE_OUT_COLOR, seconds);
        return seconds;
    }

    public void DoColor(Color toColor, float duration)
    {
        colorTweener?.Finish();
        Color from = image.Color;
        ReplaceTween(ref colorTweener, fraction => image.Color = Color.Lerp(from, toColor, fraction), duration,
            TweenEasingType.easeOutQuad);
    }

    public void DoScale(Vector2 toScale, float duration)
    {
        scaleTweener?.Finish();
        Vector3 from = rootTransform.LocalScale, to = new(toScale, 1f);
        ReplaceTween(ref scaleTweener, fraction => rootTransform.LocalScale = Vector3.Lerp(from, to, fraction), duration);
    }

    /// <summary>Lets the character hop, because a flat picture has no other animations.</summary>
    public void Hop() =>
        ReplaceTween(ref hopTween, fraction => image.Rect.Shift = new Vector2(0f, MathF.Sin(fraction * MathF.PI) * HopHeight), HopSeconds,
            TweenEasingType.linear);

    static void ReplaceTween(ref StoryTween? tween, Action<float> apply, float seconds, TweenEasingType easing = EASE_TYPE)
    {
        tween?.Finish();
        tween = new StoryTween(apply, seconds, easing);
        tween.Step(0f);
    }

    protected override void OnFrame()
    {
        moveTween?.Step(Clock.Delta);
        scaleTweener?.Step(Clock.Delta);
        colorTweener?.Step(Clock.Delta);
        hopTween?.Step(Clock.Delta);
    }
}
