using System.Text.Json;
using System.Text.Json.Serialization;

namespace Plumefrolic;

/// <summary>Writes and reads recorded holes as the web keeps them: enumerations by their names, keys by those of the members.</summary>
public static class ReplayJson
{
    static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true, PropertyNamingPolicy = new SmallAxes(),
        Converters = { new JsonStringEnumConverter(), new RowsConverter() },
    };

    /// <summary>What others have written must be whole.</summary>
    static readonly JsonSerializerOptions Whole = new(Options) { RespectNullableAnnotations = true };

    public static string Write(ReplayHoleData hole) => JsonSerializer.Serialize(hole, Options);

    /// <exception cref="JsonException">The text is no recorded hole.</exception>
    public static ReplayHoleData? Read(string text) => JsonSerializer.Deserialize<ReplayHoleData>(text, Whole);

    /// <summary>Places have "x", "y" and "z"; all other members are called as here.</summary>
    sealed class SmallAxes : JsonNamingPolicy
    {
        public override string ConvertName(string name) => name.Length == 1 ? name.ToLowerInvariant() : name;
    }

    /// <summary>A shot's samples are an array of rows.</summary>
    sealed class RowsConverter : JsonConverter<float[,]>
    {
        public override float[,] Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
        {
            float[][] rows = JsonSerializer.Deserialize<float[][]>(ref reader, options) ?? [];
            var read = new float[rows.Length, rows.Length > 0 ? rows[0].Length : 0];
            for (int row = 0; row < read.GetLength(0); row++)
            {
                if (rows[row].Length != read.GetLength(1)) throw new JsonException("The rows differ in length.");
                for (int column = 0; column < read.GetLength(1); column++) read[row, column] = rows[row][column];
            }
            return read;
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
