namespace Engine;

/// <summary>A clip that was started once. It stays valid when the clip is over, and then does nothing.</summary>
public readonly struct AudioPlayback
{
    readonly AudioVoice? voice;
    readonly int ticket;

    internal AudioPlayback(AudioVoice voice) => (this.voice, ticket) = (voice, voice.Ticket);

    AudioVoice? ActiveVoice => voice?.Ticket == ticket ? voice : null;

    public AudioClip? Clip => voice?.Clip;

    /// <summary>Whether it can be heard now.</summary>
    public bool Playing => ActiveVoice?.Playing == true;

    /// <summary>Whether it is not over yet, though perhaps paused.</summary>
    public bool Busy => ActiveVoice?.Busy == true;

    public void SetVolume(float volume) => ActiveVoice?.SetVolume(volume);

    internal void SetLoop(bool loop) => ActiveVoice?.SetLoop(loop);

    public void Stop() => ActiveVoice?.Stop();

    internal void Pause() => ActiveVoice?.Pause();

    internal void Resume() => ActiveVoice?.Resume();
}
