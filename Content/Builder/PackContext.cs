namespace Plumefrolic.Content;

/// <summary>What a running job may do: read sources, write packed files, report faults.</summary>
public sealed class PackContext(SourceFolder sources, string packedRoot)
{
    readonly List<string> outputs = [];
    readonly List<ContentError> errors = [];
    readonly List<ContentError> notes = [];

    public IReadOnlyList<string> Outputs => outputs;

    public IReadOnlyList<ContentError> Errors => errors;

    /// <summary>What an author may want to know although nothing is broken.</summary>
    public IReadOnlyList<ContentError> Notes => notes;

    public string ReadText(string source) => File.ReadAllText(sources.FullPath(source));

    /// <summary>
    /// Reads a text whose lines are words, and "#" begins a remark. A line that can't be understood is a fault of the source.
    /// </summary>
    public void ReadWords(string source, Action<string[]> understand)
    {
        string[] lines = ReadText(source).Split('\n');
        for (int i = 0; i < lines.Length; i++)
        {
            string[] words = lines[i].Split('#')[0].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            try
            {
                understand(words);
            }
            catch (Exception fault) when (fault is FormatException or IndexOutOfRangeException or ArgumentException)
            {
                Error(source, i + 1, fault.Message);
            }
        }
    }

    public byte[] ReadBytes(string source) => File.ReadAllBytes(sources.FullPath(source));

    /// <summary>Writes a packed file whole or not at all.</summary>
    public void Write(string packed, ReadOnlySpan<byte> bytes)
    {
        try
        {
            AtomicFile.Write(Path.Combine(packedRoot, packed), bytes);
        }
        catch (Exception fault) when (WriteFaults.IsOne(fault))
        {
            throw new PackedFolderException(packedRoot, fault);
        }
        outputs.Add(packed);
    }

    /// <summary>The same for what writes itself.</summary>
    public void Write(string packed, Action<BinaryWriter> write)
    {
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        write(writer);
        Write(packed, bytes.ToArray());
    }

    /// <param name="file">Named as the sources are; "../" leads to the project's other folders.</param>
    public void Error(string file, int line, string message) => errors.Add(At(file, line, message));

    public void Note(string file, int line, string message) => notes.Add(At(file, line, message));

    static ContentError At(string file, int line, string message) =>
        new(file.StartsWith("../", StringComparison.Ordinal) ? file[3..] : "Content/" + file, line, message);
}
