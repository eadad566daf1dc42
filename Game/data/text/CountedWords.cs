using System.Globalization;

namespace Plumefrolic;

/// <summary>
/// Writes the numbers that are filled into texts, with their thousands apart, and lets a text choose a word by them, as in "{0}
/// {0:hole|holes}". A number that is a name, such as a year, is "{0:0}".
/// </summary>
sealed class CountedWords : IFormatProvider, ICustomFormatter
{
    /// <summary>The last part is for what is rounded to nothing: it has no sign.</summary>
    const string Counted = "#,0.##;-#,0.##;0";

    public static readonly CountedWords Current = new();

    public object? GetFormat(Type? formatType) =>
        formatType == typeof(ICustomFormatter) ? this : CultureInfo.CurrentCulture.GetFormat(formatType);

    public string Format(string? format, object? arg, IFormatProvider? formatProvider) => format?.IndexOf('|') is >= 0 and var bar
        ? $"{arg}" == "1" ? format[..bar] : format[(bar + 1)..]
        : arg is IFormattable number ? number.ToString(format ?? (arg.GetType().IsPrimitive ? Counted : null), CultureInfo.CurrentCulture)
        : $"{arg}";
}
