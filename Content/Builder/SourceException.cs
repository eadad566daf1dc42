using System.Text.Json;
using System.Xml;

namespace Plumefrolic.Content;

/// <summary>A source file can't be read. Names the file, because many jobs read several.</summary>
sealed class SourceException(string file, Exception exception) : FormatException(exception.Message, exception)
{
    public string File { get; } = file;

    public int Line { get; } = exception switch
    {
        JsonException json => (int)(json.LineNumber ?? 0) + 1,
        XmlException xml => xml.LineNumber,
        _ => 1,
    };

    /// <summary>Whether the exception is the author's fault, not the builder's.</summary>
    public static bool IsReadFault(Exception exception) =>
        exception is IOException or FormatException or InvalidDataException or JsonException or XmlException;

    /// <summary>Calls a function that reads the given file.</summary>
    public static T Locate<T>(string file, Func<T> read)
    {
        try
        {
            return read();
        }
        catch (Exception exception) when (IsReadFault(exception) && exception is not SourceException)
        {
            throw new SourceException(file, exception);
        }
    }
}
