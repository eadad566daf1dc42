namespace Plumefrolic;

/// <summary>
/// A file that always holds a valid state, even if the program is interrupted while saving. The previous state is kept as well, in case the
/// newest is damaged.
/// </summary>
public sealed class SaveFile(string path)
{
    /// <summary>
    /// The suffix of the newest state until it has replaced the old file, which another program may hold open for a while.
    /// </summary>
    const string Fresh = ".new";

    const string Last = ".last";
    const string Damaged = ".damaged";

    /// <summary>The paths of its states, newest first. Not all of them need to exist.</summary>
    public string[] States => [path + Fresh, path, path + Last];

    public bool Exists => States.Any(File.Exists);

    /// <summary>Returns the newest readable state, or null. Unreadable ones are set aside.</summary>
    /// <param name="read">Throws an <see cref="InvalidDataException"/> if the bytes aren't a valid state.</param>
    public T? Read<T>(Func<byte[], T> read) where T : class
    {
        foreach (string file in States)
        {
            try
            {
                if (!File.Exists(file)) continue;
                T? state = null;
                LockedFiles.Try(() => state = read(File.ReadAllBytes(file)));
                return state;
            }
            catch (InvalidDataException exception)
            {
                Log.Warn($"{file} is damaged and is set aside: {exception.Message}");
                Try(() => File.Move(file, path + Damaged, overwrite: true));
            }
            catch (Exception exception) when (WriteFaults.IsWriteFault(exception))
            {
                Log.Warn($"{file} can't be read: {exception.Message}");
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

    /// <summary>Discards the newest state, so that the previous one counts again.</summary>
    public void UndoLastSave() => Try(() => File.Delete(File.Exists(path + Fresh) ? path + Fresh : path));

    /// <summary>Returns whether there was anything to delete.</summary>
    public bool Delete()
    {
        bool existed = Exists;
        if (existed) LockedFiles.Try(DeleteStates); // the folder may not exist if there is no file
        return existed;
    }

    /// <summary>Deletes a state that is no longer needed, ignoring errors if another program holds it open.</summary>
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
            LockedFiles.Try(change);
        }
        catch (Exception exception) when (WriteFaults.IsWriteFault(exception))
        {
            Log.Warn($"{path} can't be changed: {exception.Message}");
        }
    }
}
