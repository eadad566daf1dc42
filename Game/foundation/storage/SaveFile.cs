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
    const string NewSuffix = ".new";

    const string PreviousSuffix = ".last";
    const string DamagedSuffix = ".damaged";

    /// <summary>The paths of its states, newest first. Not all of them need to exist.</summary>
    public string[] StatePaths => [path + NewSuffix, path, path + PreviousSuffix];

    public bool Exists => StatePaths.Any(File.Exists);

    /// <summary>Returns the newest readable state, or null. Unreadable ones are set aside.</summary>
    /// <param name="read">Throws an <see cref="InvalidDataException"/> if the bytes aren't a valid state.</param>
    public T? Read<T>(Func<byte[], T> read) where T : class
    {
        foreach (string statePath in StatePaths)
        {
            try
            {
                if (!File.Exists(statePath)) continue;
                T? state = null;
                LockedFiles.Retry(() => state = read(File.ReadAllBytes(statePath)));
                return state;
            }
            catch (InvalidDataException exception)
            {
                Log.Warn($"{statePath} is damaged and is set aside: {exception.Message}");
                TryChange(() => File.Move(statePath, path + DamagedSuffix, overwrite: true));
            }
            catch (Exception exception) when (WriteFaults.IsWriteFault(exception))
            {
                Log.Warn($"{statePath} can't be read: {exception.Message}");
            }
        }
        return null;
    }

    public void Write(ReadOnlySpan<byte> bytes)
    {
        AtomicFile.Write(path + NewSuffix, bytes);
        TryChange(() =>
        {
            if (File.Exists(path)) File.Move(path, path + PreviousSuffix, overwrite: true);
            File.Move(path + NewSuffix, path);
        });
    }

    /// <summary>Discards the newest state, so that the previous one counts again.</summary>
    public void UndoLastSave() => TryChange(() => File.Delete(File.Exists(path + NewSuffix) ? path + NewSuffix : path));

    /// <summary>Returns whether there was anything to delete.</summary>
    public bool Delete()
    {
        bool existed = Exists;
        if (existed) LockedFiles.Retry(DeleteStates); // the folder may not exist if there is no file
        return existed;
    }

    /// <summary>Deletes a state that is no longer needed, ignoring errors if another program holds it open.</summary>
    public bool TryDelete()
    {
        bool existed = Exists;
        if (existed) TryChange(DeleteStates);
        return existed;
    }

    void DeleteStates()
    {
        foreach (string statePath in StatePaths) File.Delete(statePath);
    }

    void TryChange(Action change)
    {
        try
        {
            LockedFiles.Retry(change);
        }
        catch (Exception exception) when (WriteFaults.IsWriteFault(exception))
        {
            Log.Warn($"{path} can't be changed: {exception.Message}");
        }
    }
}
