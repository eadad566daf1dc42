namespace Engine;

/// <summary>A sound or a piece of music that sources can play.</summary>
public sealed class AudioClip
{
    /// <summary>How many times a clip can play at once. Another one stops the oldest.</summary>
    const int MaxVoices = 4;

    const string ModuleExtension = ".xm";

    readonly List<AudioVoice> voices = [];

    AudioClip(string name, string extension, byte[] data, float length) =>
        (Name, Extension, Data, Length) = (name, extension, data, length);

    public string Name { get; }

    /// <summary>Seconds of one pass.</summary>
    public float Length { get; }

    /// <summary>The file's extension.</summary>
    internal string Extension { get; }

    /// <summary>The whole file, in a place that never moves: streams read from it while they play.</summary>
    internal byte[] Data { get; }

    internal static AudioClip Load(AssetFile file)
    {
        byte[] bytes = file.ReadBytes();
        byte[] data = GC.AllocateUninitializedArray<byte>(bytes.Length, pinned: true);
        bytes.CopyTo(data, 0);
        string extension = Path.GetExtension(file.Name).ToLowerInvariant();
        float length = extension == ModuleExtension ? ModuleHeader.ReadLength(data) : WaveHeader.ReadLength(data);
        return new AudioClip(Path.GetFileNameWithoutExtension(file.Name), extension, data, length);
    }

    /// <summary>A voice that is free, if need be by ending the oldest one.</summary>
    internal AudioVoice GetFreeVoice(bool loop)
    {
        bool streamed = loop || Extension == ModuleExtension;
        AudioVoice? oldest = null;
        int voiceCount = 0;
        foreach (AudioVoice voice in voices)
        {
            if (voice.Streamed != streamed) continue;
            if (!voice.Busy) return voice;
            if (oldest is null || voice.StartTime < oldest.StartTime) oldest = voice;
            voiceCount++;
        }
        if (oldest is not null && voiceCount == MaxVoices) return oldest;
        var newVoice = new AudioVoice(this, streamed);
        voices.Add(newVoice);
        return newVoice;
    }

    public override string ToString() => Name;
}
