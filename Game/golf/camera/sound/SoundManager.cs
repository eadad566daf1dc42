using System.Numerics;

namespace Q4;

/// <summary>Plays music, effects and speech by name, at the player's volumes.</summary>
public sealed partial class SoundManager : SingletonMono<SoundManager>
{
    const int MusicChannels = 2;
    const int FirstLoopChannel = (int)EnumAudioSourceIndex.gameSE + 1;

    /// <summary>How many channels effects have; all but the first are for loops.</summary>
    public int audioSourceNumberWithoutBGM_ = 5;

    AudioSourceData[] audioSourceData_ = [];
    AudioListener listener = null!;
    SoundEffects effects = null!;
    float volumeScaleFactorBGM_ = 1f;
    float volumeScaleFactorSE_ = 1f;
    float volumeScaleFactorVOICE_ = 1f;

    public enum EnumAudioType
    {
        bgm,
        gallery,
        voice,
        se,
        ambient,
    }

    public enum EnumAudioPlayType
    {
        oneShot,
        loop,
    }

    /// <summary>The first channel for each use.</summary>
    public enum EnumAudioSourceIndex
    {
        bgm = 0,
        gallery = 2,
        voice = 3,
        gameSE = 4,
    }

    public int TotalChannelNumber => audioSourceNumberWithoutBGM_ + FirstLoopChannel - 1;

    /// <summary>The listener's position.</summary>
    public Vector3 Position { set => Transform.Position = value; }

    public float VolumeScaleFactorBGM
    {
        get => volumeScaleFactorBGM_;
        set => SetFactor(ref volumeScaleFactorBGM_, value);
    }

    public float VolumeScaleFactorSE
    {
        get => volumeScaleFactorSE_;
        set => SetFactor(ref volumeScaleFactorSE_, value);
    }

    public float VolumeScaleFactorVOICE
    {
        get => volumeScaleFactorVOICE_;
        set => SetFactor(ref volumeScaleFactorVOICE_, value);
    }

    void SetFactor(ref float factor, float value)
    {
        factor = Math.Clamp(value, 0f, 1f);
        RefreshVolume();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        listener = Object.Add<AudioListener>();
        GameOptionManager options = Options;
        (volumeScaleFactorBGM_, volumeScaleFactorSE_, volumeScaleFactorVOICE_) =
            (Math.Clamp(options.BgmVolume, 0f, 1f), Math.Clamp(options.SeVolume, 0f, 1f), Math.Clamp(options.VoiceVolume, 0f, 1f));
        effects = new SoundEffects();
        audioSourceData_ = new AudioSourceData[TotalChannelNumber];
        for (int i = 0; i < audioSourceData_.Length; i++) audioSourceData_[i] = new AudioSourceData(Object.Add<AudioSource>());
        Scenes.Loaded += OnSceneLoaded;
    }

    protected override void OnDestroyed()
    {
        Scenes.Loaded -= OnSceneLoaded;
        base.OnDestroyed();
    }

    /// <summary>Disables the audio listeners of a new scene, because the game has its own.</summary>
    void OnSceneLoaded(Scene scene, bool isOnTop)
    {
        if (bgmTableList is null) ReadLists();
        foreach (AudioListener other in Scenes.FindAll<AudioListener>())
            if (other != listener) other.Enabled = false;
    }

    /// <summary>Called again after an update, which may bring other music and effects.</summary>
    public void ReadLists()
    {
        bgmTableList = BinaryParser.StartLoadData<BGMTableData>("SOUND_TABLE_data", autoArray: true);
        effects.ReadList();
    }

    protected override void OnFrame()
    {
        ducking.Update(Clock.RealDelta, IsSpeaking);
        effects.Update(Clock.RealDelta);
        UpdateChannels(Clock.RealDelta);
    }
}
