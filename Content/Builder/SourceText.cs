using System.Globalization;

namespace Plumefrolic.Content;

/// <summary>Reads authors' text files with shapes and movements.</summary>
static class SourceText
{
    public static float Number(string word) => float.Parse(word, NumberStyles.Float, CultureInfo.InvariantCulture);
}
