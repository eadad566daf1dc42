using System.Text.Json.Serialization;

namespace Q4;

/// <summary>The behaviour of a sound effect among others. Its loudness is part of its clip.</summary>
public sealed record SoundEffect
{
    public required string Clip { get; init; }

    /// <summary>The asset path of the clip.</summary>
    [JsonIgnore]
    public string Path => field ??= PathData.EFFECT_SOUND_PATH + Clip;

    /// <summary>All names under which the game asks for it.</summary>
    public required string[] Names { get; init; }

    /// <summary>The random variation: the pitch goes up or down, the level only down.</summary>
    public float Cents { get; init; }
    public float Decibels { get; init; }

    /// <summary>Whether it is a word or result, which ends the previous one.</summary>
    public bool Word { get; init; }

    /// <summary>Seconds for which the music is lowered.</summary>
    public float Hush { get; init; }

    /// <summary>Alternative clips, so that the same one isn't heard twice in a row.</summary>
    public string[] Variants { get; init; } = [];
}
