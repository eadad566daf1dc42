namespace Engine;

/// <summary>Replaces files so that a crash at any moment leaves either the old or the new content, never a part of it.</summary>
public static class AtomicFile
{
    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        // several programs may write at once
        string folder = Path.GetDirectoryName(path)!, temporaryPath = $"{path}.{Environment.ProcessId}.new";
        try
        {
            Directory.CreateDirectory(folder);
            using (var file = new FileStream(temporaryPath, FileMode.Create, FileAccess.Write))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: true);
            }
            LockedFiles.Retry(() => File.Move(temporaryPath, path, overwrite: true));
        }
        catch (Exception exception) when (WriteFaults.IsWriteFault(exception))
        {
            WriteFaults.DeleteIncomplete(temporaryPath);
            WriteFaults.Report(folder);
            throw;
        }
    }
}
