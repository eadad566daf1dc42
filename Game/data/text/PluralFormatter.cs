using System.Globalization;

namespace Plumefrolic;

/// <summary>
/// Formats the numbers in texts with thousands separators, and picks a word by number, as in "{0} {0:hole|holes}". "{0:0}" writes a number
/// without separators, such as a year.
/// </summary>
sealed class PluralFormatter : IFormatProvider, ICustomFormatter
{
    /// <summary>The last section is for values that round to 0, which get no sign.</summary>
    const string DefaultNumberFormat = "#,0.##;-#,0.##;0";

    public static readonly PluralFormatter Current = new();

    public object? GetFormat(Type? formatType) =>
        formatType == typeof(ICustomFormatter) ? this : CultureInfo.CurrentCulture.GetFormat(formatType);

    public string Format(string? format, object? arg, IFormatProvider? formatProvider) =>
        format?.IndexOf('|') is >= 0 and var separatorIndex
        ? $"{arg}" == "1" ? format[..separatorIndex] : format[(separatorIndex + 1)..]
        : arg is IFormattable number
        ? number.ToString(format ?? (arg.GetType().IsPrimitive ? DefaultNumberFormat : null), CultureInfo.CurrentCulture)
        : $"{arg}";
}
