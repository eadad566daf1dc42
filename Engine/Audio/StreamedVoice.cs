using Raylib_cs;

namespace Engine;

/// <summary>Plays music and loops, which repeat without a gap. It gets its sound piece by piece from the device's own thread.</summary>
sealed class StreamedVoice(Music music, Lock feeding) : DeviceVoice
{
    public override void Start(float volume, float pitch)
    {
        lock (feeding)
        {
            Raylib.StopMusicStream(music);
            Raylib.SetMusicVolume(music, volume);
            Raylib.SetMusicPitch(music, pitch);
            Raylib.PlayMusicStream(music);
        }
    }

    public override void SetVolume(float volume) => Raylib.SetMusicVolume(music, volume);

    public override void Stop()
    {
        lock (feeding) Raylib.StopMusicStream(music);
    }

    public override void Pause()
    {
        lock (feeding) Raylib.PauseMusicStream(music);
    }

    public override void Resume()
    {
        lock (feeding) Raylib.ResumeMusicStream(music);
    }

    /// <summary>Prepares the next piece. The caller holds the lock.</summary>
    public void Feed() => Raylib.UpdateMusicStream(music);
}
