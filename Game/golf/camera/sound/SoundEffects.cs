using System.Text.Json;

namespace Q4;

/// <summary>All names under which the game asks for effects. Several names may share a sound, so that none is silent.</summary>
public static class SoundEffects
{
    public const string PackedName = PathData.SOUND_PATH + "effects.json";

    public static byte[] Write(IReadOnlyDictionary<string, SoundEffect> effects) => JsonSerializer.SerializeToUtf8Bytes(effects);
}
