using System.Numerics;

namespace Plumefrolic;

/// <summary>A small animated picture that opens in the middle of an episode, from its left edge.</summary>
public sealed class UI_MainEpisode2DTarget : Component
{
    const float MASK_DIRECTING_DURATION = 0.5f;

    public UIRect maskRectTransform;

    Vector2 mainTargetOriginSize;
    StoryTween? openingTween;

    protected override void OnCreated()
    {
        mainTargetOriginSize = maskRectTransform.Size;
        Init();
    }

    public void Init() => maskRectTransform.Object.Active = false;

    public void Start2D()
    {
        maskRectTransform.Object.Active = true;
        openingTween = new StoryTween(fraction => maskRectTransform.Resize(mainTargetOriginSize.X * fraction, mainTargetOriginSize.Y),
            MASK_DIRECTING_DURATION, TweenEasingType.easeInOutQuad);
        openingTween.Step(0f);
    }

    protected override void OnFrame() => openingTween?.Step(Clock.Delta);
}
