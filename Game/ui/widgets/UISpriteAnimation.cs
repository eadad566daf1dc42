namespace Plumefrolic;

/// <summary>Shows a sequence of sprites on an image a given number of times, for animated emoticons.</summary>
public sealed class UISpriteAnimation : Component
{
    public Image m_emoticonImage;
    public Sprite[] m_sprites = [];

    /// <summary>The start time of each sprite in seconds, with 0 for the first.</summary>
    public float[] m_spriteStartTimes = [];

    public float m_playTime;
    public int m_loopCount = 1;
    public bool isAutoPlay = true;

    public bool IsPlaying { get; private set; }

    public int SpriteIndex { get; private set; }

    public int CurrentLoopCount { get; private set; }

    public float CurrentPlayTime { get; private set; }

    public Action? OnFinishedAnimationCallback { get; set; }

    protected override void OnEnabled()
    {
        if (isAutoPlay) PlayAnimation();
    }

    protected override void OnFrame() => AnimationUpdate(Clock.Delta);

    public void PlayAnimation()
    {
        StopAnimation();
        if (m_sprites.Length == 0 || m_spriteStartTimes.Length == 0 || m_loopCount <= 0) return;
        IsPlaying = true;
        SetSpriteIndex(0);
    }

    public void StopAnimation() => (IsPlaying, CurrentLoopCount, CurrentPlayTime, SpriteIndex) = (false, 0, 0f, 0);

    /// <param name="image">Null to keep the current image.</param>
    public void CopyData(Image? image, Sprite[] sprites, float[] spriteStartTimes, float playTime, int loopCount)
    {
        StopAnimation();
        (m_sprites, m_spriteStartTimes, m_playTime, m_loopCount) = (sprites, spriteStartTimes, playTime, loopCount);
        if (image != null) m_emoticonImage = image!;
    }

    public void SetSpriteIndex(int index)
    {
        SpriteIndex = index;
        if (index < m_sprites.Length) m_emoticonImage.Sprite = m_sprites[index];
    }

    /// <summary>Advances by at most one sprite per call, so that none is skipped. The last one stays visible.</summary>
    public void AnimationUpdate(float deltaTime)
    {
        if (!IsPlaying) return;
        CurrentPlayTime += deltaTime;
        if (CurrentPlayTime >= m_playTime)
        {
            if (++CurrentLoopCount >= m_loopCount)
            {
                IsPlaying = false;
                OnFinishedAnimationCallback?.Invoke();
                return;
            }
            SetSpriteIndex(0);
            CurrentPlayTime -= m_playTime;
        }
        int next = SpriteIndex + 1;
        if (next < m_spriteStartTimes.Length && m_spriteStartTimes[next] < CurrentPlayTime) SetSpriteIndex(next);
    }
}
