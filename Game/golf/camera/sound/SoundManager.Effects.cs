using System.Numerics;

namespace Q4;

/// <content>Sound effects: single ones that may overlap, and a few loops.</content>
public sealed partial class SoundManager
{
    /// <summary>Metres up to which a ball is heard at full volume, and the share of it that remains far away.</summary>
    const float FullVolumeDistance = 12f;
    const float MinBallVolume = 0.4f;

    public void PlayGameSE(string name, float volume)
    {
        bool hasStarted = PlayAudio((int)EnumAudioSourceIndex.gameSE, EnumAudioPlayType.oneShot, name, volume);
        if (hasStarted && VolumeScaleFactorSE > 0f) ducking.LowerForShot(effects.GetHush(name));
    }

    /// <summary>
    /// Plays the sound of the ball hitting something. It is quieter far from the camera, unless the shot ends there, in the cup or in
    /// water.
    /// </summary>
    public void PlayBallSE(string name, float volume, Vector3 point)
    {
        bool fadesWithDistance = name.StartsWith("SE_Play_Ball_", StringComparison.Ordinal)
            && !name.Contains("WaterHazard", StringComparison.Ordinal);
        PlayGameSE(name,
            fadesWithDistance ? volume * Math.Max(MinBallVolume, AudioListener.GetLoudness(point, FullVolumeDistance)) : volume);
    }

    /// <summary>If all channels are busy, the new loop replaces the first one.</summary>
    public void PlayGameSELoop(string name, float volume)
    {
        int channel = FirstLoopChannel;
        while (channel < audioSourceData_.Length && IsPlayingChannel(channel)) channel++;
        PlayAudio(channel < audioSourceData_.Length ? channel : FirstLoopChannel, EnumAudioPlayType.loop, name, volume);
    }

    public void StopGameSELoop(string name, float fadingTime)
    {
        AudioClip? clip = LoadAudioClip(EnumAudioType.se, name);
        for (int i = FirstLoopChannel; i < audioSourceData_.Length; i++)
        {
            if (audioSourceData_[i].IsFadingOut || audioSourceData_[i].audioSource_.Clip != clip || !IsPlayingChannel(i)) continue;
            StopAudio(i, fadingTime);
            return;
        }
    }

    public void StopAllGameSE()
    {
        for (int i = (int)EnumAudioSourceIndex.gameSE; i < audioSourceData_.Length; i++) StopAudio(i, 0f);
    }

    public void PauseAllGameSE()
    {
        for (int i = (int)EnumAudioSourceIndex.gameSE; i < audioSourceData_.Length; i++) PauseAudio(i);
    }

    public void UnPauseAllGameSE()
    {
        for (int i = (int)EnumAudioSourceIndex.gameSE; i < audioSourceData_.Length; i++) UnPauseAudio(i);
    }

    public void SetALLSEVolume(float volume)
    {
        for (int i = (int)EnumAudioSourceIndex.gameSE; i < audioSourceData_.Length; i++) SetVolume(i, volume, 0f);
    }
}
