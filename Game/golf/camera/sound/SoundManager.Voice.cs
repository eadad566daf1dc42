namespace Q4;

/// <content>Speech, one line at a time, and the crowd.</content>
public sealed partial class SoundManager
{
    const int VoiceChannel = (int)EnumAudioSourceIndex.voice;

    bool holdPlayVoice;

    public bool IsSpeaking => IsPlayingChannel(VoiceChannel);

    /// <returns>Whether the line exists and may be played.</returns>
    public bool PlayVoice(string name, float volume, GameOptionManager.eVoiceLanguage voicelanguage = GameOptionManager.eVoiceLanguage.max,
        bool lowerbgmvolume = false)
    {
        if (holdPlayVoice)
        {
            StopVoice(0f);
            return false;
        }
        bool hasStarted = PlayAudio(VoiceChannel, EnumAudioPlayType.oneShot, name, volume, 0f, voicelanguage);
        if (lowerbgmvolume) LowerVolumeBGM();
        return hasStarted;
    }

    public void StopVoice(float fadingTime) => StopAudio(VoiceChannel, fadingTime);

    /// <summary>Suppresses all voices while the action runs.</summary>
    public void HoldPlayVoice(Action action)
    {
        StopVoice(0f);
        holdPlayVoice = true;
        try
        {
            action();
        }
        finally
        {
            holdPlayVoice = false;
        }
    }

    public void PlayGallery(string name, float volume) =>
        PlayAudio((int)EnumAudioSourceIndex.gallery, EnumAudioPlayType.oneShot, name, volume);

    public void StopGallery(float fadingTime) => StopAudio((int)EnumAudioSourceIndex.gallery, fadingTime);
}
