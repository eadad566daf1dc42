using System.Text.Json;
using System.Text.Json.Serialization;

namespace Plumefrolic.Content;

/// <summary>A pitch, which recipes write as a number or as a note.</summary>
[JsonConverter(typeof(Reader))]
readonly record struct Hertz(double Value)
{
    public static implicit operator double(Hertz pitch) => pitch.Value;

    sealed class Reader : JsonConverter<Hertz>
    {
        public override Hertz Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            if (reader.TokenType == JsonTokenType.String)
                return new Hertz(Note.ToHertz(SoundFile.ParseValue(Note.Parse, reader.GetString()!)));
            double value = reader.GetDouble();
            return value > 0 ? new Hertz(value) : throw new JsonException($"{value} Hz isn't a valid pitch.");
        }

        public override void Write(Utf8JsonWriter writer, Hertz value, JsonSerializerOptions options) => throw new NotSupportedException();
    }
}
