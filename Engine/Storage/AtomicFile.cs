namespace Engine;

/// <summary>Replaces files so that a crash at any moment leaves either the old or the new content, never a part of it.</summary>
public static class AtomicFile
{
    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        string folder = Path.GetDirectoryName(path)!, fresh = $"{path}.{Environment.ProcessId}.new"; // several programs may write at once
        try
        {
            Directory.CreateDirectory(folder);
            using (var file = new FileStream(fresh, FileMode.Create, FileAccess.Write))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: true);
            }
            LockedFiles.Try(() => File.Move(fresh, path, overwrite: true));
        }
        catch (Exception exception) when (WriteFaults.IsWriteFault(exception))
        {
            WriteFaults.Drop(fresh);
            WriteFaults.Report(folder);
            throw;
        }
    }
}
