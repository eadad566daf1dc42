namespace Plumefrolic;

/// <summary>
/// A file of which a good state is always there, whenever the program ends. The state before the newest is kept as well, and counts
/// where the newest is damaged.
/// </summary>
public sealed class SaveFile(string path)
{
    /// <summary>The newest state until it has taken the place of the old one.</summary>
    const string Fresh = ".new";

    const string Last = ".last";
    const string Damaged = ".damaged";

    string[] States => [path, path + Fresh, path + Last];

    public bool Exists => States.Any(File.Exists);

    /// <summary>Gives the newest state that can be read, or null. What can't be read is set aside.</summary>
    /// <param name="read">Throws an <see cref="InvalidDataException"/> for bytes that are no such state.</param>
    public T? Read<T>(Func<byte[], T> read) where T : class
    {
        foreach (string file in States)
        {
            try
            {
                if (File.Exists(file)) return read(File.ReadAllBytes(file));
            }
            catch (InvalidDataException fault)
            {
                File.Move(file, path + Damaged, overwrite: true);
                Log.Warn($"{file} is damaged and was set aside: {fault.Message}");
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                Log.Warn($"{file} can't be read: {fault.Message}");
            }
        }
        return null;
    }

    public void Write(ReadOnlySpan<byte> bytes)
    {
        AtomicFile.Write(path + Fresh, bytes);
        if (File.Exists(path)) File.Move(path, path + Last, overwrite: true);
        File.Move(path + Fresh, path);
    }

    /// <summary>Returns whether there was anything to delete.</summary>
    public bool Delete()
    {
        bool existed = Exists;
        if (existed) // without the folder there is nothing to delete either
            foreach (string file in States) File.Delete(file);
        return existed;
    }
}
