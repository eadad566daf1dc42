namespace Plumefrolic;

/// <summary>Animates a face for a while when it is shown.</summary>
static class EmoticonMotion
{
    const float StepDuration = 0.15f;
    const int Times = 6;

    /// <summary>The endings of a face's name for the pictures of its animation.</summary>
    static readonly string[] Steps = ["", "-2", "", "-3"];

    static readonly float[] Starts = [.. Steps.Select(static (_, step) => step * StepDuration)];

    public static void Show(EmoticonData emoticon, Image image)
    {
        UISpriteAnimation motion = image.Object.GetOrAdd<UISpriteAnimation>();
        motion.StopAnimation();
        string still = ManagedUpdateAssetsManager.Instance.GetFullFilePath(emoticon.aniPath);
        Sprite[] drawings = emoticon.aniPath == "" ? []
            : [.. Steps.Select(step => ResourceLoader.Load<Sprite>(still + step)).OfType<Sprite>()];
        if (drawings.Length < Steps.Length)
        {
            motion.m_sprites = [];
            UIUtil.ShowPicture(emoticon.Picture, image);
            return;
        }
        motion.CopyData(image, drawings, Starts, Steps.Length * StepDuration, Times);
        motion.PlayAnimation();
    }
}
