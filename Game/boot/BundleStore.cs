using System.Buffers;
using System.Security.Cryptography;

namespace AssetBundles;

/// <summary>
/// The downloaded files on this device. Each is named after the hash of its content, so that incomplete or changed files are recognised,
/// and no name from outside becomes a path.
/// </summary>
public sealed class BundleStore(string folder) : IDisposable
{
    const string UnfinishedSuffix = ".new";
    const int ChunkSize = 1 << 16;

    /// <summary>The lock file, open while this game may read from the store.</summary>
    FileStream? lockFile;

    string LockFilePath => Path.Combine(folder, "claim");

    string GetPath(BundledFile file) => Path.Combine(folder, file.Digest);

    /// <summary>The files of a bundle that the game uses from now on.</summary>
    public IEnumerable<AssetFile> GetFiles(AssetBundle bundle)
    {
        lockFile ??= TryLock(FileShare.Read);
        return bundle.Files.Select(file => new AssetFile(file.Name, GetPath(file)));
    }

    /// <summary>Locks the store: several games may read at the same time, but none may delete meanwhile.</summary>
    /// <returns>Null if another game holds a conflicting lock.</returns>
    FileStream? TryLock(FileShare sharing)
    {
        try
        {
            return new FileStream(LockFilePath, FileMode.OpenOrCreate, FileAccess.Read, sharing);
        }
        catch (Exception exception) when (WriteFaults.IsWriteFault(exception))
        {
            return null;
        }
    }

    public void Dispose() => lockFile?.Dispose();

    /// <summary>Whether all files seem to be there, without reading them.</summary>
    public bool Contains(AssetBundle bundle) =>
        bundle.Files.All(file => new FileInfo(GetPath(file)) is { Exists: true } fileInfo && fileInfo.Length == file.Size);

    /// <summary>Reads all files; what has been damaged is deleted.</summary>
    public bool IsIntact(AssetBundle bundle)
    {
        if (!Contains(bundle)) return false;
        foreach (BundledFile file in bundle.Files)
        {
            using (FileStream bytes = File.OpenRead(GetPath(file)))
                if (Convert.ToHexStringLower(SHA256.HashData(bytes)) == file.Digest) continue;
            Log.Warn($"{file.Name} was damaged on this device and will be downloaded again.");
            File.Delete(GetPath(file));
            return false;
        }
        return true;
    }

    /// <summary>Downloads a bundle. Files that don't match the manifest aren't kept.</summary>
    /// <param name="onProgress">Receives the size of each block that arrives.</param>
    public async Task Receive(AssetBundle bundle, Stream source, Action<int> onProgress)
    {
        Directory.CreateDirectory(folder);
        byte[] chunk = ArrayPool<byte>.Shared.Rent(ChunkSize);
        string temporaryPath = "";
        try
        {
            foreach (BundledFile file in bundle.Files)
            {
                temporaryPath = $"{GetPath(file)}.{Environment.ProcessId}{UnfinishedSuffix}"; // another game may fetch the same
                if (await Copy(file, source, temporaryPath, chunk, onProgress).ConfigureAwait(false) != file.Digest)
                    throw new InvalidDataException($"{file.Name} doesn't match its checksum.");
                LockedFiles.Retry(() => File.Move(temporaryPath, GetPath(file), overwrite: true));
            }
        }
        catch (Exception exception)
        {
            WriteFaults.DeleteIncomplete(temporaryPath);
            if (WriteFaults.IsWriteFault(exception)) WriteFaults.CanWriteTo(folder); // the error may also come from the network
            throw;
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(chunk);
        }
    }

    /// <summary>Returns the digest of what came.</summary>
    static async Task<string> Copy(BundledFile file, Stream source, string path, byte[] chunk, Action<int> onProgress)
    {
        using var digest = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        await using FileStream target = File.Create(path);
        for (long remainingBytes = file.Size; remainingBytes > 0;)
        {
            using var timeout = new CancellationTokenSource(DeliveryClient.StallTimeout);
            int read = await source.ReadAsync(chunk.AsMemory(0, (int)Math.Min(remainingBytes, chunk.Length)),
                timeout.Token).ConfigureAwait(false);
            if (read == 0) throw new InvalidDataException($"{file.Name} ends too early.");
            digest.AppendData(chunk, 0, read);
            await target.WriteAsync(chunk.AsMemory(0, read)).ConfigureAwait(false);
            remainingBytes -= read;
            onProgress(read);
        }
        return Convert.ToHexStringLower(digest.GetHashAndReset());
    }

    /// <summary>
    /// Deletes what no bundle needs any more. What is still open somewhere, or may be in use by another game, stays until the next time.
    /// </summary>
    public void DeleteUnneeded(IEnumerable<AssetBundle> neededBundles)
    {
        if (!Directory.Exists(folder)) return;
        lockFile?.Dispose();
        using (FileStream? exclusiveLock = TryLock(FileShare.None))
            if (exclusiveLock is not null)
                DeleteAllBut([LockFilePath, .. neededBundles.SelectMany(static bundle => bundle.Files).Select(GetPath)]);
        lockFile = TryLock(FileShare.Read);
    }

    void DeleteAllBut(HashSet<string> neededPaths)
    {
        foreach (string path in Directory.EnumerateFiles(folder).Where(path => !neededPaths.Contains(path)).ToList())
        {
            try
            {
                File.Delete(path);
            }
            catch (Exception exception) when (WriteFaults.IsWriteFault(exception))
            {
                Log.Warn(exception.Message);
            }
        }
    }
}
