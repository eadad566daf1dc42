using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Plumefrolic.Content;

/// <summary>Reads a record of numbers that recipes write as a list, to stay short: [-22, 260] for a room.</summary>
sealed class NumberListConverter<T> : JsonConverter<T> where T : struct
{
    static readonly ConstructorInfo Constructor = typeof(T).GetConstructors().Single();

    public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        ParameterInfo[] parameters = Constructor.GetParameters();
        double[] numbers = JsonSerializer.Deserialize<double[]>(ref reader, options)!;
        if (numbers.Length != parameters.Length)
            throw new JsonException(
                $"Expected [{string.Join(", ", parameters.Select(parameter => parameter.Name))}], found {numbers.Length} numbers.");
        return (T)Constructor.Invoke([.. numbers.Cast<object>()]);
    }

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => throw new NotSupportedException();
}
