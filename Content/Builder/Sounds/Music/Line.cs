using System.Text.Json;
using System.Text.Json.Serialization;

namespace Plumefrolic.Content;

/// <summary>What a voice plays in a section. A line that is shorter than the section starts again.</summary>
[JsonConverter(typeof(Reader))]
sealed class Line(Bar[] bars)
{
    public Bar this[int bar] => bars[bar % bars.Length];

    sealed class Reader : JsonConverter<Line>
    {
        public override Line Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            SoundFile.Checked(text => new Line([.. text.Split('|').Select(Bar.Parse)]), reader.GetString()!);

        public override void Write(Utf8JsonWriter writer, Line value, JsonSerializerOptions options) => throw new NotSupportedException();
    }
}
