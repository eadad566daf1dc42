namespace Engine;

/// <summary>Remembers where the program couldn't write, until the player has been told.</summary>
public static class WriteFaults
{
    /// <summary>The size of the test file. A game can't continue for long if this much can't be written.</summary>
    const int TestFileSize = 1 << 20;

    static string? faultyFolder;

    /// <summary>Whether the disk is full or broken, or the program lacks access to a file.</summary>
    public static bool IsWriteFault(Exception exception) => exception is IOException or UnauthorizedAccessException;

    public static void Report(string path) => faultyFolder = path;

    /// <summary>Deletes an incomplete file, which would use up the last space on a full disk.</summary>
    public static void DeleteIncomplete(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception exception) when (IsWriteFault(exception))
        {
            Log.Warn($"{path} can't be deleted: {exception.Message}");
        }
    }

    /// <summary>Tests whether the program can write to a folder.</summary>
    public static bool CanWriteTo(string path)
    {
        try
        {
            Directory.CreateDirectory(path);
            string file = Path.Combine(path, $"{Environment.ProcessId}.try");
            using var testFile =
                new FileStream(file, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0, FileOptions.DeleteOnClose);
            testFile.Write(new byte[TestFileSize]);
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
    public static string? TakeFaultyFolder() => Interlocked.Exchange(ref faultyFolder, null);
}
