using System.Text.Json.Serialization;

namespace Plumefrolic.Content;

/// <summary>What a voice plays in a section. If it is shorter than the section, it repeats.</summary>
[JsonConverter(typeof(Reader))]
sealed class Line(Bar[] bars)
{
    public Bar this[int bar] => bars[bar % bars.Length];

    sealed class Reader() : ParsedTextConverter<Line>(text => new Line([.. text.Split('|').Select(Bar.Parse)]));
}
