using System.Text.Json.Serialization;

namespace Q4;

/// <summary>How an effect behaves among the others. Its loudness lies in its clip.</summary>
public sealed record SoundEffect
{
    public required string Clip { get; init; }

    /// <summary>Where the clip lies among the assets.</summary>
    [JsonIgnore]
    public string Path => field ??= PathData.EFFECT_SOUND_PATH + Clip;

    /// <summary>All names under which the game asks for it.</summary>
    public required string[] Names { get; init; }

    /// <summary>How much it may differ each time: pitch up or down, level down.</summary>
    public float Cents { get; init; }
    public float Decibels { get; init; }

    /// <summary>Words and results come one after the other: a new one ends the last.</summary>
    public bool Word { get; init; }

    /// <summary>Seconds for which the music steps back.</summary>
    public float Hush { get; init; }

    /// <summary>Clips that may be played in its place, so that it isn't heard twice running.</summary>
    public string[] Variants { get; init; } = [];
}
