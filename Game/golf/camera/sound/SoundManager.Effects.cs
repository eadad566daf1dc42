using System.Numerics;

namespace Q4;

/// <content>Effects: single ones over each other, and a few that go on until they are stopped.</content>
public sealed partial class SoundManager
{
    /// <summary>Metres up to which a ball is heard at its full volume, and what is left of it far away.</summary>
    const float BallReach = 12f;
    const float FarBall = 0.4f;

    public void PlayGameSE(string name, float volume)
    {
        bool played = PlayAudio((int)EnumAudioSourceIndex.gameSE, EnumAudioPlayType.oneShot, name, volume);
        if (played && VolumeScaleFactorSE > 0f) ducking.ForShot(effects.HushOf(name));
    }

    /// <summary>
    /// Plays what the ball meets at a place. Far from the camera that is quieter; only what ends a shot, the cup or water, is always near.
    /// </summary>
    public void PlayBallSE(string name, float volume, Vector3 place)
    {
        bool mayBeFar = name.StartsWith("SE_Play_Ball_", StringComparison.Ordinal)
            && !name.Contains("WaterHazard", StringComparison.Ordinal);
        PlayGameSE(name, mayBeFar ? volume * Math.Max(FarBall, AudioListener.Loudness(place, BallReach)) : volume);
    }

    /// <summary>If all channels are busy, the first of them takes the new loop.</summary>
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
            if (audioSourceData_[i].Ending || audioSourceData_[i].audioSource_.Clip != clip || !IsPlayingChannel(i)) continue;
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
