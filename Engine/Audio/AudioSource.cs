namespace Engine;

/// <summary>Plays a clip, optionally in a loop, and one-shot clips over it. It stops when its object is hidden.</summary>
public sealed class AudioSource : Component
{
    readonly List<AudioPlayback> oneShots = [];
    AudioPlayback mainPlayback;
    float volume = 1f;
    bool loop;

    [Optional] public AudioClip? Clip { get; set; }

    public bool Loop
    {
        get => loop;
        set
        {
            loop = value;
            mainPlayback.SetLoop(value);
        }
    }

    /// <summary>Whether it plays by itself whenever it is shown.</summary>
    public bool PlayOnStart { get; set; } = true;

    /// <summary>The distance up to which it has its full volume, in metres; 0 makes it equally loud everywhere.</summary>
    public float Reach { get; set; }

    /// <summary>The volume of <see cref="Clip"/>. One-shot clips have their own.</summary>
    public float Volume
    {
        get => volume;
        set
        {
            volume = value;
            mainPlayback.SetVolume(Attenuate(volume));
        }
    }

    public bool Playing
    {
        get
        {
            if (mainPlayback.Playing) return true;
            foreach (AudioPlayback shot in oneShots)
                if (shot.Playing) return true;
            return false;
        }
    }

    /// <summary>Plays the clip from its beginning.</summary>
    public void Play()
    {
        mainPlayback.Stop();
        if (Clip is not null && Running) mainPlayback = Start(Clip, volume, 1f, Loop);
    }

    /// <param name="pitch">2 is an octave higher, and twice as fast.</param>
    public AudioPlayback PlayOnce(AudioClip clip, float volume, float pitch = 1f)
    {
        if (!Running) return default;
        oneShots.RemoveAll(static shot => !shot.Busy);
        AudioPlayback shot = Start(clip, volume, pitch, loop: false);
        oneShots.Add(shot);
        return shot;
    }

    AudioPlayback Start(AudioClip clip, float volume, float pitch, bool loop)
    {
        AudioVoice voice = clip.GetFreeVoice(loop);
        voice.Start(Attenuate(volume), pitch, loop);
        return new AudioPlayback(voice);
    }

    float Attenuate(float volume) => volume * AudioListener.GetLoudness(Transform.Position, Reach);

    public void Stop()
    {
        mainPlayback.Stop();
        foreach (AudioPlayback shot in oneShots) shot.Stop();
    }

    public void Pause()
    {
        mainPlayback.Pause();
        foreach (AudioPlayback shot in oneShots) shot.Pause();
    }

    public void Resume()
    {
        mainPlayback.Resume();
        foreach (AudioPlayback shot in oneShots) shot.Resume();
    }

    protected override void OnEnabled()
    {
        if (PlayOnStart) Play();
    }

    protected override void OnLateFrame()
    {
        if (!mainPlayback.Busy) mainPlayback.Stop(); // the device would repeat a module
        else if (Reach > 0f) mainPlayback.SetVolume(Attenuate(volume));
    }

    protected override void OnDisabled() => Stop();
}
