namespace Engine;

/// <summary>A sound or a piece of music that sources can play.</summary>
public sealed class AudioClip
{
    /// <summary>How many times a clip can play at once. Another one stops the oldest.</summary>
    const int MaxVoices = 4;

    const string ModuleKind = ".xm";

    readonly List<AudioVoice> voices = [];

    AudioClip(string name, string kind, byte[] data, float length) => (Name, Kind, Data, Length) = (name, kind, data, length);

    public string Name { get; }

    /// <summary>Seconds of one pass.</summary>
    public float Length { get; }

    /// <summary>The file's extension.</summary>
    internal string Kind { get; }

    /// <summary>The whole file, in a place that never moves: streams read from it while they play.</summary>
    internal byte[] Data { get; }

    internal static AudioClip Load(AssetFile file)
    {
        byte[] read = file.ReadBytes();
        byte[] data = GC.AllocateUninitializedArray<byte>(read.Length, pinned: true);
        read.CopyTo(data, 0);
        string kind = Path.GetExtension(file.Name).ToLowerInvariant();
        float length = kind == ModuleKind ? ModuleHeader.Length(data) : WaveHeader.Length(data);
        return new AudioClip(Path.GetFileNameWithoutExtension(file.Name), kind, data, length);
    }

    /// <summary>A voice that is free, if need be by ending the oldest one.</summary>
    internal AudioVoice TakeVoice(bool loop)
    {
        bool streamed = loop || Kind == ModuleKind;
        AudioVoice? oldest = null;
        int same = 0;
        foreach (AudioVoice voice in voices)
        {
            if (voice.Streamed != streamed) continue;
            if (!voice.Busy) return voice;
            if (oldest is null || voice.StartTime < oldest.StartTime) oldest = voice;
            same++;
        }
        if (oldest is not null && same == MaxVoices) return oldest;
        var fresh = new AudioVoice(this, streamed);
        voices.Add(fresh);
        return fresh;
    }

    public override string ToString() => Name;
}
