using System.Globalization;
using System.Numerics;

namespace Plumefrolic;

/// <summary>The values of a step in a lesson, separated by commas.</summary>
public readonly struct StepValues(string text)
{
    readonly string[] fields = text.Split(',', StringSplitOptions.TrimEntries);

    public int Count => fields.Length;

    /// <summary>Empty for a value that doesn't exist.</summary>
    public string this[int index] => index < fields.Length ? fields[index] : "";

    public string[] GetFrom(int index) => fields[Math.Min(index, fields.Length)..];

    public bool TryRead<T>(int index, out T value) where T : INumber<T> =>
        T.TryParse(this[index], NumberStyles.Float, CultureInfo.InvariantCulture, out value!);

    /// <summary>Reads a member of an enum, ignoring case.</summary>
    public bool TryReadEnum<T>(int index, out T value) where T : struct, Enum => Enum.TryParse(this[index], ignoreCase: true, out value);

    public T ReadEnum<T>(int index, T defaultValue) where T : struct, Enum => TryReadEnum(index, out T value) ? value : defaultValue;

    /// <summary>ON or OFF; null for anything else.</summary>
    public bool? ReadSwitch(int index) => this[index].ToUpperInvariant() switch { "ON" => true, "OFF" => false, _ => null };

    public bool ReadBool(int index, bool defaultValue) => bool.TryParse(this[index], out bool value) ? value : defaultValue;
}
