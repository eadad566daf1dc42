namespace Engine;

/// <summary>Plays a clip, optionally in a loop, and one-shot clips over it. It stops when its object is hidden.</summary>
public sealed class AudioSource : Component
{
    readonly List<AudioPlayback> shots = [];
    AudioPlayback main;
    float volume = 1f;
    bool loop;

    [Optional] public AudioClip? Clip { get; set; }

    public bool Loop
    {
        get => loop;
        set
        {
            loop = value;
            main.SetLoop(value);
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
            main.SetVolume(Attenuate(volume));
        }
    }

    public bool Playing
    {
        get
        {
            if (main.Playing) return true;
            foreach (AudioPlayback shot in shots)
                if (shot.Playing) return true;
            return false;
        }
    }

    /// <summary>Plays the clip from its beginning.</summary>
    public void Play()
    {
        main.Stop();
        if (Clip is not null && Running) main = Start(Clip, volume, 1f, Loop);
    }

    /// <param name="pitch">2 is an octave higher, and twice as fast.</param>
    public AudioPlayback PlayOnce(AudioClip clip, float volume, float pitch = 1f)
    {
        if (!Running) return default;
        shots.RemoveAll(static shot => !shot.Busy);
        AudioPlayback shot = Start(clip, volume, pitch, loop: false);
        shots.Add(shot);
        return shot;
    }

    AudioPlayback Start(AudioClip clip, float volume, float pitch, bool loop)
    {
        AudioVoice voice = clip.TakeVoice(loop);
        voice.Start(Attenuate(volume), pitch, loop);
        return new AudioPlayback(voice);
    }

    float Attenuate(float volume) => volume * AudioListener.Loudness(Transform.Position, Reach);

    public void Stop()
    {
        main.Stop();
        foreach (AudioPlayback shot in shots) shot.Stop();
    }

    public void Pause()
    {
        main.Pause();
        foreach (AudioPlayback shot in shots) shot.Pause();
    }

    public void Resume()
    {
        main.Resume();
        foreach (AudioPlayback shot in shots) shot.Resume();
    }

    protected override void OnEnabled()
    {
        if (PlayOnStart) Play();
    }

    protected override void OnLateFrame()
    {
        if (!main.Busy) main.Stop(); // the device would repeat a module
        else if (Reach > 0f) main.SetVolume(Attenuate(volume));
    }

    protected override void OnDisabled() => Stop();
}
