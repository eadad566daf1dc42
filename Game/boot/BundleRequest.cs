namespace AssetBundles;

/// <summary>A bundle that is being loaded in the background, from this device if it was downloaded before.</summary>
public sealed class BundleRequest
{
    readonly Task loading;
    long downloadedBytes;

    public BundleRequest(AssetBundle bundle, string url, BundleStore store)
    {
        (Bundle, Url) = (bundle, url);
        loading = Task.Run(() => store.IsIntact(bundle) ? Task.CompletedTask : Fetch(store));
    }

    public AssetBundle Bundle { get; }

    public string Url { get; }

    public long DownloadedBytes => Interlocked.Read(ref downloadedBytes);

    public float Progress => IsDone ? 1f : Bundle.Size > 0 ? DownloadedBytes / (float)Bundle.Size : 0f;

    public bool IsDone => loading.IsCompleted;

    /// <summary>The error, once the request is done; null if it succeeded.</summary>
    public string? Error => loading.Exception?.InnerException?.Message ?? (loading.IsCanceled ? "It took too long." : null);

    async Task Fetch(BundleStore store)
    {
        await using Stream source = await DeliveryClient.Open(Url, Bundle.Size).ConfigureAwait(false);
        await store.Receive(Bundle, source, count => Interlocked.Add(ref downloadedBytes, count)).ConfigureAwait(false);
    }
}
