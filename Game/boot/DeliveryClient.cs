namespace AssetBundles;

/// <summary>The game's line to the delivery network. A host that doesn't answer keeps nobody waiting for long.</summary>
static class DeliveryClient
{
    const int LongestText = 1 << 24;

    static readonly HttpClient Client = new(new SocketsHttpHandler { ConnectTimeout = TimeSpan.FromSeconds(5) })
    {
        Timeout = TimeSpan.FromSeconds(20),
        MaxResponseContentBufferSize = LongestText,
    };

    public static Task<byte[]> GetBytes(string url) => Task.Run(() => Client.GetByteArrayAsync(url));

    public static Task<string> GetText(string url) => Task.Run(() => Client.GetStringAsync(url));

    /// <summary>Begins something long: only its beginning must come in time.</summary>
    public static async Task<Stream> Open(string url, long size)
    {
        HttpResponseMessage response = await Client.GetAsync(url, HttpCompletionOption.ResponseHeadersRead).ConfigureAwait(false);
        response.EnsureSuccessStatusCode();
        if (response.Content.Headers.ContentLength is { } length && length != size) throw new InvalidDataException($"{length} bytes came instead of {size}.");
        return await response.Content.ReadAsStreamAsync().ConfigureAwait(false);
    }
}
