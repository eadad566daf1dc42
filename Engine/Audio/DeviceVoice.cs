namespace Engine;

/// <summary>The audible part of a voice. The device's thread fades it out when it ends.</summary>
/// <param name="feedLock">Held while the voice is fed. A short sound has its own lock, so that a frame that starts it never waits for
/// music.</param>
abstract class DeviceVoice(Lock feedLock)
{
    /// <summary>The number of steps in which a voice fades out. An abrupt stop would click.</summary>
    const int FadeOutSteps = 12;

    float volume;
    int fadeOutStepsLeft;

    /// <summary>Plays from the beginning, whatever it did before.</summary>
    public void Start(float volume, float pitch)
    {
        lock (feedLock)
        {
            (this.volume, fadeOutStepsLeft) = (volume, 0);
            StartSound(volume, pitch);
        }
    }

    public void SetVolume(float volume)
    {
        this.volume = volume;
        if (fadeOutStepsLeft == 0) ApplyVolume(volume);
    }

    /// <param name="hasEnded">Whether the clip has ended: a stream already repeats then and must stop at once.</param>
    public void Stop(bool hasEnded)
    {
        lock (feedLock)
        {
            fadeOutStepsLeft = hasEnded ? 0 : FadeOutSteps;
            if (hasEnded) StopSound();
        }
    }

    public void Pause()
    {
        lock (feedLock) PauseSound();
    }

    public void Resume()
    {
        lock (feedLock) ResumeSound();
    }

    /// <summary>Called again and again by the device's thread.</summary>
    public virtual void Feed()
    {
        lock (feedLock)
        {
            if (fadeOutStepsLeft == 0) return;
            ApplyVolume(volume * --fadeOutStepsLeft / FadeOutSteps);
            if (fadeOutStepsLeft == 0) StopSound();
        }
    }

    protected abstract void StartSound(float volume, float pitch);

    protected abstract void ApplyVolume(float volume);

    protected abstract void PauseSound();

    protected abstract void ResumeSound();

    protected abstract void StopSound();
}
