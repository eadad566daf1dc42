using System.Text.Json;

namespace Q4;

/// <summary>All sound effects by each of their names, ignoring case.</summary>
public sealed class SoundEffectList
{
    const string PackedName = PathData.SOUND_PATH + "effects.json";

    readonly Dictionary<string, SoundEffect> effects = new(StringComparer.OrdinalIgnoreCase);

    SoundEffectList(IEnumerable<SoundEffect> all)
    {
        foreach (SoundEffect effect in all)
            foreach (string name in effect.Names) effects.TryAdd(name, effect);
    }

    /// <summary>Empty if no sounds are packed.</summary>
    public static SoundEffectList Read() =>
        new(Assets.FindFile(PackedName) is { } file ? JsonSerializer.Deserialize<SoundEffect[]>(file.ReadBytes())! : []);

    /// <summary>Packs the list and returns the name and content of its file.</summary>
    public static (string Name, byte[] Content) Write(IEnumerable<SoundEffect> effects) =>
        (PackedName, JsonSerializer.SerializeToUtf8Bytes(effects));

    public SoundEffect? Find(string name) => effects.GetValueOrDefault(name);
}
