using System.Globalization;

namespace Plumefrolic.Content;

/// <summary>Reads what authors write in text files of their own form: shapes and movements.</summary>
static class SourceText
{
    public static float Number(string word) => float.Parse(word, NumberStyles.Float, CultureInfo.InvariantCulture);
}
