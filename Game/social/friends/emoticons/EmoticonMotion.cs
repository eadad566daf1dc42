/*
 * Plays a face's animation, or shows a still picture if the animation isn't complete. The image
 * may still be animating another emoticon, so Show stops that first, then collects the frames.
 */
namespace Plumefrolic;

/// <summary>Animates a face for a while when it is shown.</summary>
static class EmoticonMotion
{
    const float FrameDuration = 0.15f;
    const int RepeatCount = 6;

    /// <summary>The endings of a face's name for the pictures of its animation.</summary>
    static readonly string[] FrameSuffixes = ["", "-2", "", "-3"];

    /// <summary>
    /// With four frames of 0.15 s: 0, 0.15, 0.3 and 0.45. One pass takes 0.6 s.
    /// </summary>
    static readonly float[] FrameStartTimes = [.. FrameSuffixes.Select(static (_, index) => index * FrameDuration)];

    public static void Show(EmoticonData emoticon, Image image)
    {
        UISpriteAnimation animation = image.Object.GetOrAdd<UISpriteAnimation>();
        animation.StopAnimation();
        string picturePath = ManagedUpdateAssetsManager.Instance.GetFullFilePath(emoticon.aniPath);
        Sprite[] frames = emoticon.aniPath == "" ? []
            : [.. FrameSuffixes.Select(suffix => ResourceLoader.Load<Sprite>(picturePath + suffix)).OfType<Sprite>()];
        // An empty aniPath gives no frames, and a sprite that can't be loaded drops out of the
        // list; one missing frame is enough to end here.
        if (frames.Length < FrameSuffixes.Length)
        {
            animation.m_sprites = [];
            UIUtil.ShowPicture(emoticon.Picture, image);
            return;
        }
        animation.CopyData(image, frames, FrameStartTimes, FrameSuffixes.Length * FrameDuration, RepeatCount);
        animation.PlayAnimation();
    }
}
