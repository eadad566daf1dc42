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

    public string[] From(int index) => fields[Math.Min(index, fields.Length)..];

    public bool Read<T>(int index, out T value) where T : INumber<T> =>
        T.TryParse(this[index], NumberStyles.Float, CultureInfo.InvariantCulture, out value!);

    /// <summary>Reads a member of an enum, ignoring case.</summary>
    public bool Name<T>(int index, out T value) where T : struct, Enum => Enum.TryParse(this[index], ignoreCase: true, out value);

    public T Name<T>(int index, T missing) where T : struct, Enum => Name(index, out T value) ? value : missing;

    /// <summary>ON or OFF; null for anything else.</summary>
    public bool? Switch(int index) => this[index].ToUpperInvariant() switch { "ON" => true, "OFF" => false, _ => null };

    public bool Flag(int index, bool missing) => bool.TryParse(this[index], out bool value) ? value : missing;
}
