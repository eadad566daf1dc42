using Raylib_cs;

namespace Engine;

/// <summary>Plays a short sound from memory, once.</summary>
sealed class SampledVoice(Sound sound) : DeviceVoice(new Lock())
{
    protected override void StartSound(float volume, float pitch)
    {
        Raylib.SetSoundVolume(sound, volume);
        Raylib.SetSoundPitch(sound, pitch);
        Raylib.PlaySound(sound);
    }

    protected override void ApplyVolume(float volume) => Raylib.SetSoundVolume(sound, volume);

    protected override void PauseSound() => Raylib.PauseSound(sound);

    protected override void ResumeSound() => Raylib.ResumeSound(sound);

    protected override void StopSound() => Raylib.StopSound(sound);
}
