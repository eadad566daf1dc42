using System.Text.Json;
using System.Text.Json.Serialization;

namespace Plumefrolic.Content;

/// <summary>A point of a hole file: x, z, and an optional value that belongs to it, such as a height, a half-width or a fraction.</summary>
[JsonConverter(typeof(Converter))]
public readonly record struct Spot(double X, double Z, double? Extra = null)
{
    public double DistanceTo(Spot other) => Math.Sqrt((X - other.X) * (X - other.X) + (Z - other.Z) * (Z - other.Z));

    /// <summary>The direction to another point: 0 along z, a quarter of a turn along x.</summary>
    public double HeadingTo(Spot other) => Math.Atan2(other.X - X, other.Z - Z);

    /// <summary>The point at a fraction of the straight line to another point.</summary>
    public Spot Toward(Spot other, double fraction) => new(X + (other.X - X) * fraction, Z + (other.Z - Z) * fraction);

    public override string ToString() => $"{X:0}, {Z:0}";

    sealed class Converter : JsonConverter<Spot>
    {
        public override Spot Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            double[] numbers = JsonSerializer.Deserialize<double[]>(ref reader, options)!;
            return numbers.Length switch
            {
                2 => new Spot(numbers[0], numbers[1]),
                3 => new Spot(numbers[0], numbers[1], numbers[2]),
                _ => throw new JsonException("A point has two or three numbers."),
            };
        }

        public override void Write(Utf8JsonWriter writer, Spot value, JsonSerializerOptions options) => throw new NotSupportedException();
    }
}
