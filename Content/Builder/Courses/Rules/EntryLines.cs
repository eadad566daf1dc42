using System.Text;
using System.Text.Json;

namespace Plumefrolic.Content;

/// <summary>Knows the line of each entry of a JSON file, for error messages.</summary>
sealed class EntryLines
{
    readonly Dictionary<string, int> lines = [];

    public EntryLines(string json)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(json);
        var reader = new Utf8JsonReader(bytes);
        (int line, int countedUntil, string entry, int element) = (1, 0, "", 0);
        while (reader.Read())
        {
            int start = (int)reader.TokenStartIndex;
            line += bytes.AsSpan(countedUntil, start - countedUntil).Count((byte)'\n');
            countedUntil = start;
            if (reader.CurrentDepth == 1 && reader.TokenType == JsonTokenType.PropertyName)
            {
                (entry, element) = (reader.GetString()!, 0);
                lines[entry] = line;
            }
            else if (reader.CurrentDepth == 2 && reader.TokenType == JsonTokenType.PropertyName)
            {
                lines[$"{entry}.{reader.GetString()}"] = line;
            }
            else if (reader.CurrentDepth == 2 && reader.TokenType is JsonTokenType.StartObject or JsonTokenType.StartArray)
            {
                lines.TryAdd($"{entry}[{element++}]", line);
            }
        }
    }

    /// <summary>The line of an entry; the first line if the file lacks it.</summary>
    public int GetLine(string entry) => lines.GetValueOrDefault(entry, 1);
}
