using System.Text.Json;
using System.Text.Json.Serialization;

namespace Plumefrolic.Content;

/// <summary>The notes with which the accompanying voices play a chord.</summary>
sealed class Chord
{
    /// <summary>Root and fifth.</summary>
    [JsonConverter(typeof(NoteReader))]
    public required int[] Bass { get; init; }

    /// <summary>The four strings.</summary>
    [JsonConverter(typeof(NoteReader))]
    public required int[] Uke { get; init; }

    /// <summary>Three held notes.</summary>
    [JsonConverter(typeof(NoteReader))]
    public required int[] Pad { get; init; }

    sealed class NoteReader : JsonConverter<int[]>
    {
        public override int[] Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            SoundFile.Checked(text => text.Split(' ').Select(Note.Number).ToArray(), reader.GetString()!);

        public override void Write(Utf8JsonWriter writer, int[] value, JsonSerializerOptions options) => throw new NotSupportedException();
    }
}
