using System.Globalization;

namespace Plumefrolic;

/// <summary>Lets a text choose a word by the number that is filled in, as in "{0} {0:hole|holes}".</summary>
sealed class CountedWords : IFormatProvider, ICustomFormatter
{
    public static readonly CountedWords Current = new();

    public object? GetFormat(Type? formatType) => formatType == typeof(ICustomFormatter) ? this : CultureInfo.CurrentCulture.GetFormat(formatType);

    public string Format(string? format, object? arg, IFormatProvider? formatProvider) => format?.IndexOf('|') is >= 0 and var bar
        ? $"{arg}" == "1" ? format[..bar] : format[(bar + 1)..]
        : arg is IFormattable number ? number.ToString(format, CultureInfo.CurrentCulture) : $"{arg}";
}
