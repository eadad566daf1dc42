namespace Plumefrolic;

/// <summary>Shows one sprite after the other on an image, as often as it is told: an emoticon that moves.</summary>
public sealed class UISpriteAnimation : Component
{
    public Image m_emoticonImage;
    public Sprite[] m_sprites = [];

    /// <summary>When each sprite begins, in seconds; the first at 0.</summary>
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

    /// <param name="image">Null keeps the present one.</param>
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

    /// <summary>At most one sprite further at a time, so that none is skipped. The last one stays.</summary>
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
