namespace Q4;

/// <summary>A channel with its requested volume and its current fade. A new sound ends the fade of the last one.</summary>
sealed class AudioSourceData
{
    float fade = 1f;
    float fadePerSecond;

    public AudioSourceData(AudioSource source)
    {
        audioSource_ = source;
        source.PlayOnStart = false;
    }

    public AudioSource audioSource_ { get; }

    /// <summary>Before the player's volume settings are applied.</summary>
    public float volume_ { get; set; } = 1f;

    /// <summary>Whether it is fading to silence.</summary>
    public bool IsFadingOut => fadePerSecond < 0f;

    public void Play(AudioClip clip, bool loop, float fadingTime, float volumeFactor)
    {
        (audioSource_.Clip, audioSource_.Loop) = (clip, loop);
        StartFadeIn(fadingTime, volumeFactor);
        audioSource_.Play();
    }

    public void Stop(float fadingTime)
    {
        if (fadingTime > 0f && audioSource_.Playing) fadePerSecond = -Math.Max(fade, 0.001f) / fadingTime;
        else
        {
            audioSource_.Stop();
            (fade, fadePerSecond) = (1f, 0f);
        }
    }

    public void SetVolume(float volume, float fadingTime, float volumeFactor)
    {
        volume_ = volume;
        StartFadeIn(fadingTime, volumeFactor);
    }

    void StartFadeIn(float fadingTime, float volumeFactor)
    {
        (fade, fadePerSecond) = fadingTime > 0f ? (0f, 1f / fadingTime) : (1f, 0f);
        Update(0f, volumeFactor);
    }

    /// <param name="volumeFactor">The volume factor from the player's options and the game.</param>
    public void Update(float seconds, float volumeFactor)
    {
        fade = Math.Clamp(fade + fadePerSecond * seconds, 0f, 1f);
        if (fade == 0f && IsFadingOut) Stop(0f);
        float volume = volume_ * volumeFactor * fade;
        if (volume != audioSource_.Volume) audioSource_.Volume = volume;
    }
}
