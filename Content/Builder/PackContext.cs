namespace Plumefrolic.Content;

/// <summary>Gives a running job access to sources, packed files and error reports.</summary>
public sealed class PackContext(SourceFolder sources, string packedRoot)
{
    readonly List<string> outputs = [];
    readonly List<ContentError> errors = [];
    readonly List<ContentError> notes = [];
    readonly List<NamedAsset> namedAssets = [];

    public IReadOnlyList<string> Outputs => outputs;

    public IReadOnlyList<ContentError> Errors => errors;

    /// <summary>Hints for authors that aren't errors.</summary>
    public IReadOnlyList<ContentError> Notes => notes;

    /// <summary>Everything that was passed to <see cref="RequireAsset"/>.</summary>
    internal IReadOnlyList<NamedAsset> NamedAssets => namedAssets;

    public string ReadText(string source) => File.ReadAllText(sources.FullPath(source));

    /// <summary>
    /// Reads a text file whose lines are lists of words; "#" starts a comment. A line that can't be parsed is reported as an error.
    /// </summary>
    public void ReadWords(string source, Action<string[]> parseLine)
    {
        string[] lines = ReadText(source).Split('\n');
        for (int i = 0; i < lines.Length; i++)
        {
            string[] words = lines[i].Split('#')[0].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            try
            {
                parseLine(words);
            }
            catch (Exception exception) when (exception is FormatException or IndexOutOfRangeException or ArgumentException)
            {
                Error(source, i + 1, exception.Message);
            }
        }
    }

    public byte[] ReadBytes(string source) => File.ReadAllBytes(sources.FullPath(source));

    /// <summary>Writes a packed file whole or not at all.</summary>
    public void Write(string packedFile, ReadOnlySpan<byte> bytes)
    {
        try
        {
            AtomicFile.Write(Path.Combine(packedRoot, packedFile), bytes);
        }
        catch (Exception exception) when (WriteFaults.IsWriteFault(exception))
        {
            throw new PackedFolderException(packedRoot, exception);
        }
        outputs.Add(packedFile);
    }

    /// <summary>The same for data that is written by a callback.</summary>
    public void Write(string packedFile, Action<BinaryWriter> write)
    {
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        write(writer);
        Write(packedFile, bytes.ToArray());
    }

    /// <summary>Once everything is packed, the builder reports the asset if it doesn't exist.</summary>
    internal void RequireAsset(NamedAsset asset) => namedAssets.Add(asset);

    /// <param name="file">A path relative to the sources; "../" leads to the project's other folders.</param>
    public void Error(string file, int line, string message) => errors.Add(CreateMessage(file, line, message));

    public void Note(string file, int line, string message) => notes.Add(CreateMessage(file, line, message));

    internal static ContentError CreateMessage(string file, int line, string message) =>
        new(file.StartsWith("../", StringComparison.Ordinal) ? file[3..] : "Content/" + file, line, message);
}
