namespace Q4;

/// <summary>
/// Keeps sound effects varied and distinct: each varies slightly, none is doubled by accident, words replace each other, and only a limited
/// number play at once.
/// </summary>
sealed class SoundEffects
{
    const int MaxSounds = 12;
    const double MinRepeatInterval = 0.04;

    /// <summary>
    /// Sounds at least this many seconds long aren't restarted while they play, because a team and its golfers may level up at the same
    /// time.
    /// </summary>
    const float MinFanfareLength = 1.5f;

    const float WordFadeTime = 0.06f;

    SoundEffectList list = SoundEffectList.Read();
    readonly RandomSource random = new(0);
    readonly Dictionary<string, double> startTimes = [];
    readonly List<ActiveSound> activeSounds = [];

    record struct ActiveSound(AudioPlayback Playback, bool Word, float Volume, float RemainingFadeTime);

    public void ReadList() => list = SoundEffectList.Read();

    /// <summary>The asset path of the clip for a name; if the name isn't listed, it is the clip's own.</summary>
    public string GetPath(string name) => list.Find(name)?.Path ?? PathData.EFFECT_SOUND_PATH + name;

    public float GetHush(string name) => list.Find(name)?.Hush ?? 0f;

    /// <summary>The name itself or one of its variants, but never the one heard last.</summary>
    public string ChooseVariant(string name)
    {
        if (list.Find(name) is not { Variants.Length: > 0 } effect) return name;
        string lastPlayed = effect.Clip;
        foreach (string variant in effect.Variants)
            if (startTimes.GetValueOrDefault(variant) > startTimes.GetValueOrDefault(lastPlayed)) lastPlayed = variant;
        string choice = effect.Variants[random.Range(0, effect.Variants.Length)];
        return choice == lastPlayed ? effect.Clip : choice;
    }

    public void Play(AudioSource source, AudioClip clip, float volume)
    {
        if (startTimes.TryGetValue(clip.Name, out double lastStart)
            && Clock.RealTime - lastStart < (clip.Length < MinFanfareLength ? MinRepeatInterval : clip.Length))
            return;
        startTimes[clip.Name] = Clock.RealTime;
        activeSounds.RemoveAll(static sound => !sound.Playback.Busy);
        if (activeSounds.Count == MaxSounds)
        {
            activeSounds[0].Playback.Stop();
            activeSounds.RemoveAt(0);
        }
        SoundEffect? effect = list.Find(clip.Name);
        if (effect is { Word: true }) EndWords();
        if (effect is not null) volume *= MathF.Pow(10f, -random.Range(0f, effect.Decibels) / 20f);
        float pitch = effect is null ? 1f : MathF.Pow(2f, random.Range(-effect.Cents, effect.Cents) / 1200f);
        activeSounds.Add(new ActiveSound(source.PlayOnce(clip, volume, pitch), effect is { Word: true }, volume, RemainingFadeTime: 0f));
    }

    void EndWords()
    {
        for (int i = 0; i < activeSounds.Count; i++)
            if (activeSounds[i] is { Word: true, RemainingFadeTime: 0f })
                activeSounds[i] = activeSounds[i] with { RemainingFadeTime = WordFadeTime };
    }

    public void Update(float seconds)
    {
        for (int i = activeSounds.Count - 1; i >= 0; i--)
        {
            if (activeSounds[i].RemainingFadeTime <= 0f) continue;
            float remainingTime = activeSounds[i].RemainingFadeTime - seconds;
            activeSounds[i].Playback.SetVolume(activeSounds[i].Volume * Math.Max(0f, remainingTime) / WordFadeTime);
            if (remainingTime > 0f) activeSounds[i] = activeSounds[i] with { RemainingFadeTime = remainingTime };
            else
            {
                activeSounds[i].Playback.Stop();
                activeSounds.RemoveAt(i);
            }
        }
    }
}
