using System.Text.Json;
using System.Text.Json.Serialization;

namespace Plumefrolic;

/// <summary>
/// Writes and reads recorded holes in the web server's format: enums are stored by name, and keys are the names of the members.
/// </summary>
public static class ReplayJson
{
    static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true, PropertyNamingPolicy = new LowercaseAxes(),
        Converters = { new JsonStringEnumConverter(), new RowsConverter() },
    };

    /// <summary>Data from others must be complete.</summary>
    static readonly JsonSerializerOptions StrictOptions = new(Options) { RespectNullableAnnotations = true };

    public static string Write(ReplayHoleData hole) => JsonSerializer.Serialize(hole, Options);

    /// <exception cref="JsonException">The text isn't a recorded hole.</exception>
    public static ReplayHoleData? Read(string text) => JsonSerializer.Deserialize<ReplayHoleData>(text, StrictOptions);

    /// <summary>Positions use "x", "y" and "z"; all other names stay unchanged.</summary>
    sealed class LowercaseAxes : JsonNamingPolicy
    {
        public override string ConvertName(string name) => name.Length == 1 ? name.ToLowerInvariant() : name;
    }

    /// <summary>A shot's samples are stored as an array of rows.</summary>
    sealed class RowsConverter : JsonConverter<float[,]>
    {
        public override float[,] Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
        {
            float[][] rows = JsonSerializer.Deserialize<float[][]>(ref reader, options) ?? [];
            var samples = new float[rows.Length, rows.Length > 0 ? rows[0].Length : 0];
            for (int row = 0; row < samples.GetLength(0); row++)
            {
                if (rows[row].Length != samples.GetLength(1)) throw new JsonException("The rows differ in length.");
                for (int column = 0; column < samples.GetLength(1); column++) samples[row, column] = rows[row][column];
            }
            return samples;
        }

        public override void Write(Utf8JsonWriter writer, float[,] value, JsonSerializerOptions options)
        {
            writer.WriteStartArray();
            for (int row = 0; row < value.GetLength(0); row++)
            {
                writer.WriteStartArray();
                for (int column = 0; column < value.GetLength(1); column++) writer.WriteNumberValue(value[row, column]);
                writer.WriteEndArray();
            }
            writer.WriteEndArray();
        }
    }
}
