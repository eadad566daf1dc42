namespace Engine;

/// <summary>What makes a voice audible.</summary>
abstract class DeviceVoice
{
    /// <summary>Plays from the beginning, whatever it did before.</summary>
    public abstract void Start(float volume, float pitch);

    public abstract void SetVolume(float volume);

    public abstract void Stop();

    public abstract void Pause();

    public abstract void Resume();
}
