namespace Engine;

/// <summary>Remembers where the program couldn't write, until the player has been told.</summary>
public static class WriteFaults
{
    /// <summary>The size of the test file. A game can't continue for long if this much can't be written.</summary>
    const int Sample = 1 << 20;

    static string? folder;

    /// <summary>Whether the disk is full or broken, or the program lacks access to a file.</summary>
    public static bool IsWriteFault(Exception exception) => exception is IOException or UnauthorizedAccessException;

    public static void Report(string path) => folder = path;

    /// <summary>Deletes an incomplete file, which would use up the last space on a full disk.</summary>
    public static void Drop(string half)
    {
        try
        {
            File.Delete(half);
        }
        catch (Exception exception) when (IsWriteFault(exception))
        {
            Log.Warn($"{half} can't be deleted: {exception.Message}");
        }
    }

    /// <summary>Tests whether the program can write to a folder.</summary>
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
        catch (Exception exception) when (IsWriteFault(exception))
        {
            Log.Warn($"{path} isn't writable: {exception.Message}");
            Report(path);
            return false;
        }
    }

    /// <returns>The last folder that hasn't been reported yet; null if there is none.</returns>
    public static string? Take() => Interlocked.Exchange(ref folder, null);
}
