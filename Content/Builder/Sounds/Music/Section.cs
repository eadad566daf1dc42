using System.Text.Json.Serialization;

namespace Plumefrolic.Content;

/// <summary>Some bars of a song with their chords and what each voice plays in them.</summary>
sealed class Section
{
    /// <summary>The names of each bar's chords, which share it evenly.</summary>
    [JsonConverter(typeof(ChordReader))]
    public required string[][] Chords { get; init; }
    public required Dictionary<Voice, Line> Lines { get; init; }

    /// <summary>Volumes that differ from the song's.</summary>
    public Dictionary<Voice, int> Mix { get; init; } = [];

    sealed class ChordReader() : ParsedTextConverter<string[][]>(text =>
        [.. text.Split('|').Select(bar => bar.Split(' ', StringSplitOptions.RemoveEmptyEntries))]);
}
