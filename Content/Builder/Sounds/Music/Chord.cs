using System.Text.Json.Serialization;

namespace Plumefrolic.Content;

/// <summary>The notes with which the accompanying voices play a chord.</summary>
sealed class Chord
{
    /// <summary>Root and fifth.</summary>
    [JsonConverter(typeof(NoteReader))]
    public required int[] Bass { get; init; }

    /// <summary>The four strings of the ukulele.</summary>
    [JsonConverter(typeof(NoteReader))]
    public required int[] Uke { get; init; }

    /// <summary>Three held notes.</summary>
    [JsonConverter(typeof(NoteReader))]
    public required int[] Pad { get; init; }

    sealed class NoteReader() : ParsedTextConverter<int[]>(text => [.. text.Split(' ').Select(Note.Parse)]);
}
