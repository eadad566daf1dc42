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
    FileStream? claim;

    string LockFilePath => Path.Combine(folder, "claim");

    string PathOf(BundledFile file) => Path.Combine(folder, file.Digest);

    /// <summary>The files of a bundle that the game uses from now on.</summary>
    public IEnumerable<AssetFile> FilesOf(AssetBundle bundle)
    {
        claim ??= Claim(FileShare.Read);
        return bundle.Files.Select(file => new AssetFile(file.Name, PathOf(file)));
    }

    /// <summary>Locks the store: several games may read at the same time, but none may delete meanwhile.</summary>
    /// <returns>Null if another game holds a conflicting lock.</returns>
    FileStream? Claim(FileShare others)
    {
        try
        {
            return new FileStream(LockFilePath, FileMode.OpenOrCreate, FileAccess.Read, others);
        }
        catch (Exception exception) when (WriteFaults.IsWriteFault(exception))
        {
            return null;
        }
    }

    public void Dispose() => claim?.Dispose();

    /// <summary>Whether all files seem to be there, without reading them.</summary>
    public bool Holds(AssetBundle bundle) =>
        bundle.Files.All(file => new FileInfo(PathOf(file)) is { Exists: true } known && known.Length == file.Size);

    /// <summary>Reads all files; what has been damaged is deleted.</summary>
    public bool IsIntact(AssetBundle bundle)
    {
        if (!Holds(bundle)) return false;
        foreach (BundledFile file in bundle.Files)
        {
            using (FileStream bytes = File.OpenRead(PathOf(file)))
                if (Convert.ToHexStringLower(SHA256.HashData(bytes)) == file.Digest) continue;
            Log.Warn($"{file.Name} was damaged on this device and will be downloaded again.");
            File.Delete(PathOf(file));
            return false;
        }
        return true;
    }

    /// <summary>Downloads a bundle. Files that don't match the manifest aren't kept.</summary>
    /// <param name="progress">Receives the size of each block that arrives.</param>
    public async Task Receive(AssetBundle bundle, Stream source, Action<int> progress)
    {
        Directory.CreateDirectory(folder);
        byte[] chunk = ArrayPool<byte>.Shared.Rent(ChunkSize);
        string fresh = "";
        try
        {
            foreach (BundledFile file in bundle.Files)
            {
                fresh = $"{PathOf(file)}.{Environment.ProcessId}{UnfinishedSuffix}"; // another game may fetch the same
                if (await Copy(file, source, fresh, chunk, progress).ConfigureAwait(false) != file.Digest)
                    throw new InvalidDataException($"{file.Name} doesn't match its checksum.");
                LockedFiles.Try(() => File.Move(fresh, PathOf(file), overwrite: true));
            }
        }
        catch (Exception exception)
        {
            WriteFaults.Drop(fresh);
            if (WriteFaults.IsWriteFault(exception)) WriteFaults.Look(folder); // the error may also come from the network
            throw;
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(chunk);
        }
    }

    /// <summary>Returns the digest of what came.</summary>
    static async Task<string> Copy(BundledFile file, Stream source, string path, byte[] chunk, Action<int> progress)
    {
        using var digest = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        await using FileStream target = File.Create(path);
        for (long left = file.Size; left > 0;)
        {
            using var stall = new CancellationTokenSource(DeliveryClient.StallTimeout);
            int read = await source.ReadAsync(chunk.AsMemory(0, (int)Math.Min(left, chunk.Length)), stall.Token).ConfigureAwait(false);
            if (read == 0) throw new InvalidDataException($"{file.Name} ends too early.");
            digest.AppendData(chunk, 0, read);
            await target.WriteAsync(chunk.AsMemory(0, read)).ConfigureAwait(false);
            left -= read;
            progress(read);
        }
        return Convert.ToHexStringLower(digest.GetHashAndReset());
    }

    /// <summary>
    /// Deletes what no bundle needs any more. What is still open somewhere, or may be in use by another game, stays until the next time.
    /// </summary>
    public void Sweep(IEnumerable<AssetBundle> needed)
    {
        if (!Directory.Exists(folder)) return;
        claim?.Dispose();
        using (FileStream? alone = Claim(FileShare.None))
            if (alone is not null) DeleteAllBut([LockFilePath, .. needed.SelectMany(static bundle => bundle.Files).Select(PathOf)]);
        claim = Claim(FileShare.Read);
    }

    void DeleteAllBut(HashSet<string> kept)
    {
        foreach (string path in Directory.EnumerateFiles(folder).Where(path => !kept.Contains(path)).ToList())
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
