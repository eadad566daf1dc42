namespace Engine;

/// <summary>
/// One playback of a clip. The clock decides when it ends, so that the game behaves the same with speakers, without them, and faster than
/// real time.
/// </summary>
sealed class AudioVoice(AudioClip clip, bool streamed)
{
    DeviceVoice? device;
    double? pausedAt;
    bool isStarted;
    bool loop;
    float pitch = 1f;

    public AudioClip Clip => clip;

    public bool Streamed => streamed;

    /// <summary>Changes with every start, so that an earlier user can tell that the voice is no longer theirs.</summary>
    public int Ticket { get; private set; }

    /// <summary>When it would have begun without its pauses.</summary>
    public double StartTime { get; private set; }

    /// <summary>Not over yet, though perhaps paused.</summary>
    public bool Busy => isStarted && (loop || Time < clip.Length);

    public bool Playing => Busy && pausedAt is null;

    double Time => ((pausedAt ?? Clock.RealTime) - StartTime) * pitch;

    public void Start(float volume, float pitch, bool loop)
    {
        Ticket++;
        (isStarted, pausedAt, StartTime, this.pitch, this.loop) = (true, null, Clock.RealTime, pitch, loop);
        device ??= AudioDevice.Current?.Open(clip, streamed);
        device?.Start(volume, pitch);
    }

    /// <summary>Makes a playing stream repeat, or end after its current pass.</summary>
    public void SetLoop(bool value)
    {
        if (!streamed || !Busy || loop == value) return;
        if (!value) StartTime += Math.Floor(Time / clip.Length) * clip.Length / pitch;
        loop = value;
    }

    public void SetVolume(float volume) => device?.SetVolume(volume);

    public void Stop()
    {
        if (!isStarted) return;
        bool hasEnded = !Busy;
        isStarted = false;
        device?.Stop(hasEnded);
    }

    public void Pause()
    {
        if (!Playing) return;
        pausedAt = Clock.RealTime;
        device?.Pause();
    }

    public void Resume()
    {
        if (!Busy || pausedAt is not { } pauseStart) return;
        StartTime += Clock.RealTime - pauseStart;
        pausedAt = null;
        device?.Resume();
    }
}
