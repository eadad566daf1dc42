using System.Collections;

namespace Q4;

/// <summary>Fades the screen to a colour and back.</summary>
public sealed class UIFadeInOutColorControl : UIFadeInOutControl
{
    const string BlockReason = "FADE";

    public Graphic image;

    bool isBlockingInput;

    /// <summary>Whether the screen is dark or darkening.</summary>
    public bool IsCovering => FadingType == eFadingType.fadeOut || FadingType == eFadingType.fadeOutFinish && image.Color.A > 0f;

    public override void Initialize()
    {
        FadingEffectType = eFadingEffectType.color;
        image.HitTarget = false;
        image.Color = Color.Clear;
    }

    public override void StartFadeInOut(eFadingType fadingType)
    {
        if (FadeInOutAttribute.IsValideDuration) StartRoutine(Fade(fadingType, FadeInOutAttribute.color, FadeInOutAttribute.duration));
    }

    IEnumerator Fade(eFadingType fadingType, Color color, float duration)
    {
        FadingType = fadingType;
        image.Object.Active = true;
        Action? callback = FadeInOutAttribute.callback;
        if (FadeInOutAttribute.isInputBlock)
        {
            isBlockingInput = true;
            UIManager.Instance?.AddInputBlock(BlockReason);
        }
        (float start, float end) = fadingType is eFadingType.fadeOut or eFadingType.fadeOutFinish ? (0f, color.A) : (color.A, 0f);
        if (FadeInOutAttribute.wait > 0f) yield return Wait.RealSeconds(FadeInOutAttribute.wait);
        image.Color = color.WithAlpha(start);
        for (float elapsed = 0f; elapsed < duration;)
        {
            elapsed += Clock.Delta;
            image.Color = color.WithAlpha(start + Math.Clamp(elapsed / duration, 0f, 1f) * (end - start));
            yield return null;
        }
        image.Color = color.WithAlpha(end);
        if (end == 0f) image.Object.Active = false;
        yield return Wait.FrameEnd;
        FadingType = fadingType == eFadingType.fadeIn ? eFadingType.fadeInFinish : eFadingType.fadeOutFinish;
        UnblockInput();
        callback?.Invoke();
    }

    /// <summary>An interrupted fade doesn't call its callback, but it unblocks touches.</summary>
    public override void Interrupt()
    {
        base.Interrupt();
        UnblockInput();
    }

    protected override void OnDisabled() => UnblockInput();

    void UnblockInput()
    {
        if (isBlockingInput) UIManager.Instance?.RemoveInputBlock(BlockReason);
        isBlockingInput = false;
    }
}
