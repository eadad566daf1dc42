using System.Numerics;

namespace Plumefrolic;

/// <summary>The ambient sounds: birds by day, crickets by night, the rain, the nearest water, the flag.</summary>
sealed class CourseSounds : Component
{
    const float ShoreReach = 9f;
    const float MaxShoreDistance = 60f;
    const int ShoreSteps = 6;
    const float FlagReach = 3f;
    const float FlagVolume = 0.3f;

    /// <summary>The wind speed at which the flag reaches its full volume.</summary>
    const float FullFlagWindSpeed = 5f;

    static readonly float[] SearchAngles = [0f, 45f, 90f, 135f, 180f, 225f, 270f, 315f];

    AudioSource ambience = null!;
    AudioSource shore = null!;
    AudioSource flag = null!;
    float volume = -1f;

    protected override void OnCreated()
    {
        ambience = CreateSource("Air", null, 0f);
        shore = CreateSource("Shore", "SE_ambient_shore", ShoreReach);
        flag = CreateSource("Flag", "SE_ambient_flag", FlagReach);
    }

    AudioSource CreateSource(string name, string? clip, float reach)
    {
        var newObject = new SceneObject(name);
        newObject.Transform.SetParent(Transform);
        AudioSource source = newObject.Add<AudioSource>();
        (source.Loop, source.Reach, source.Volume) = (true, reach, 0f); // the next frame sets the player's volume
        if (clip is not null) Play(source, clip);
        return source;
    }

    static void Play(AudioSource source, string clip)
    {
        source.Clip = SoundManager.Instance?.LoadAudioClip(SoundManager.EnumAudioType.se, clip);
        source.Play();
    }

    public void Begin(WEATHERTYPE weather, Vector3 cup)
    {
        flag.Transform.Position = cup + Vector3.UnitY * 2f;
        bool isDark = weather is WEATHERTYPE.NIGHT or WEATHERTYPE.SUNSET || Sun.Current.IsNight;
        Play(ambience, weather == WEATHERTYPE.RAINY ? "SE_ambient_rain" : isDark ? "SE_ambient_crickets" : "SE_ambient_birds");
    }

    /// <summary>A removed flag makes no sound.</summary>
    public void SetFlagAudible(bool isAudible) => flag.Object.Active = isAudible;

    /// <summary>Searches for water around a golfer who steps up to the ball.</summary>
    public void Begin(Vector3 ball)
    {
        Vector3? water = Terrain.FindNearbyGround(TERRAINGROUP.TG_WATERHAZARD, ball, Vector3.UnitZ, SearchAngles,
            MaxShoreDistance,
            ShoreSteps);
        if (water is { } point) shore.Transform.Position = point;
        shore.Object.Active = water is not null;
        volume = -1f; // forces an update, because the wind may have changed
    }

    protected override void OnFrame()
    {
        if (SoundManager.Instance is { } sounds && sounds.EffectsLoudness != volume) SetAmbientSoundVolume(sounds.EffectsLoudness);
    }

    /// <summary>Applies the player's volume for effects.</summary>
    void SetAmbientSoundVolume(float factor)
    {
        volume = ambience.Volume = shore.Volume = factor;
        flag.Volume = factor * FlagVolume * MathF.Min(Terrain.m_fCurWindSpeed / FullFlagWindSpeed, 1f);
    }
}
