namespace Engine;

/// <summary>Keeps in mind where the program could not write, until somebody has told the player.</summary>
public static class WriteFaults
{
    /// <summary>Where this much can't be written, a game can't go on for long.</summary>
    const int Sample = 1 << 20;

    static string? folder;

    /// <summary>Whether a disk is full or broken, or the program has no right to a file.</summary>
    public static bool IsOne(Exception fault) => fault is IOException or UnauthorizedAccessException;

    public static void Report(string path) => folder = path;

    /// <summary>Deletes what couldn't be finished: on a full disk it would take the last room from everything else.</summary>
    public static void Drop(string half)
    {
        try
        {
            File.Delete(half);
        }
        catch (Exception fault) when (IsOne(fault))
        {
            Log.Warn($"{half} can't be deleted: {fault.Message}");
        }
    }

    /// <summary>Tries it.</summary>
    /// <returns>Whether the program can write there.</returns>
    public static bool Look(string path)
    {
        try
        {
            Directory.CreateDirectory(path);
            string file = Path.Combine(path, $"{Environment.ProcessId}.try");
            using var tried =
                new FileStream(file, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0, FileOptions.DeleteOnClose);
            tried.Write(new byte[Sample]);
            return true;
        }
        catch (Exception fault) when (IsOne(fault))
        {
            Log.Warn($"{path} isn't writable: {fault.Message}");
            Report(path);
            return false;
        }
    }

    /// <returns>The last folder of which nobody has been told; null if there is none.</returns>
    public static string? Take() => Interlocked.Exchange(ref folder, null);
}
