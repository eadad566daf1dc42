namespace Plumefrolic;

/// <summary>
/// A file of which a good state is always there, whenever the program ends. The state before the newest is kept as well, and counts
/// where the newest is damaged.
/// </summary>
public sealed class SaveFile(string path)
{
    /// <summary>The newest state until it has taken the place of the old one, which another program may hold for a while.</summary>
    const string Fresh = ".new";

    const string Last = ".last";
    const string Damaged = ".damaged";

    /// <summary>Where its states lie, the newest first. Not all of them need be there.</summary>
    public string[] States => [path + Fresh, path, path + Last];

    public bool Exists => States.Any(File.Exists);

    /// <summary>Gives the newest state that can be read, or null. What can't be read is set aside.</summary>
    /// <param name="read">Throws an <see cref="InvalidDataException"/> for bytes that are no such state.</param>
    public T? Read<T>(Func<byte[], T> read) where T : class
    {
        foreach (string file in States)
        {
            try
            {
                if (!File.Exists(file)) continue;
                T? state = null;
                HeldFiles.Try(() => state = read(File.ReadAllBytes(file)));
                return state;
            }
            catch (InvalidDataException fault)
            {
                Log.Warn($"{file} is damaged and is set aside: {fault.Message}");
                Try(() => File.Move(file, path + Damaged, overwrite: true));
            }
            catch (Exception fault) when (WriteFaults.IsOne(fault))
            {
                Log.Warn($"{file} can't be read: {fault.Message}");
            }
        }
        return null;
    }

    public void Write(ReadOnlySpan<byte> bytes)
    {
        AtomicFile.Write(path + Fresh, bytes);
        Try(() =>
        {
            if (File.Exists(path)) File.Move(path, path + Last, overwrite: true);
            File.Move(path + Fresh, path);
        });
    }

    /// <summary>The newest state never came to be: the one before it counts again.</summary>
    public void TakeBack() => Try(() => File.Delete(File.Exists(path + Fresh) ? path + Fresh : path));

    /// <summary>Returns whether there was anything to delete.</summary>
    public bool Delete()
    {
        bool existed = Exists;
        if (existed) HeldFiles.Try(DeleteStates); // without the folder there is nothing to delete either
        return existed;
    }

    /// <summary>The same for a state that nobody needs any more: if another program holds it, that stops nobody.</summary>
    public bool Drop()
    {
        bool existed = Exists;
        if (existed) Try(DeleteStates);
        return existed;
    }

    void DeleteStates()
    {
        foreach (string file in States) File.Delete(file);
    }

    void Try(Action change)
    {
        try
        {
            HeldFiles.Try(change);
        }
        catch (Exception fault) when (WriteFaults.IsOne(fault))
        {
            Log.Warn($"{path} can't be changed: {fault.Message}");
        }
    }
}
