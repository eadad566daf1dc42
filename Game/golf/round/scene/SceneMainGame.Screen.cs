namespace Plumefrolic;

/// <content>Fades the picture to black and back, or from one view to the next. Negative times stand for the default.</content>
public sealed partial class SceneMainGame
{
    const float CircleSeconds = 0.6f;

    /// <summary>With several players, one golfer's celebration must not interrupt the others' pictures.</summary>
    public static bool IsEnableScreenEffect() =>
        !Room.IsShared
            || CameraDirection.Instance?.CurEvent is not (>= EVENTTYPE.HOLEIN_DIRECTIONSTART and <= EVENTTYPE.HOLEIN_DIRECTIONEND);

    public static void StartScreenDissolve(float effecttime = -1f)
    {
        if (IsEnableScreenEffect()) Dissolve.Begin(GetFadeTime(effecttime));
    }

    /// <summary>A circular transition to the other side's view.</summary>
    public static void StartCircleDissolve() => Dissolve.BeginCircle(CircleSeconds);

    public void StartScreenFadeOut(float effecttime = -1f)
    {
        if (!mEndMatchHoleResult) Fade(eFadingType.fadeOut, effecttime);
    }

    /// <param name="wait">Seconds that the picture stays black, so that the view can change unseen.</param>
    public static void StartScreenFadeIn(float effecttime = -1f, float wait = -1f) => Fade(eFadingType.fadeIn, effecttime, wait);

    /// <summary>Whether the picture is black or fading to black.</summary>
    public static bool IsScreenCovered =>
        UIManager.Instance?.FadeInOut?.GetFadingControl(eFadingEffectType.color) is UIFadeInOutColorControl { IsCovering: true };

    /// <summary>Makes the picture visible, even if a cutscene has left it black.</summary>
    static void UncoverScreen()
    {
        if (IsScreenCovered) StartScreenFadeIn();
    }

    static void Fade(eFadingType type, float effecttime, float wait = -1f)
    {
        if (UIManager.Instance is not { FadeInOut: { } fade } screen) return;
        fade.StartColorFadeInOut(type, Color.Black, GetFadeTime(effecttime), screen.OverlayCanvasTransform_15, wait: wait);
    }

    static float GetFadeTime(float effecttime) => effecttime < 0f ? CConst.CAMERA_FADE_TIME : effecttime;
}
