using System.Collections;
using System.Text;

namespace AssetBundles;

/// <summary>The connection to the delivery network. A host that doesn't answer never causes a long wait.</summary>
static class DeliveryClient
{
    const int MaxTextBytes = 1 << 24;
    static readonly TimeSpan TransferTimeout = TimeSpan.FromMinutes(1);

    static readonly HttpClient Client = new(new SocketsHttpHandler { ConnectTimeout = TimeSpan.FromSeconds(5) })
    {
        Timeout = Timeout.InfiniteTimeSpan,
        MaxResponseContentBufferSize = MaxTextBytes,
    };

    /// <summary>The time limit for small files.</summary>
    public static TimeSpan ResponseTimeout { get; set; } = TimeSpan.FromSeconds(10);

    /// <summary>A large download fails if no data arrives for this long.</summary>
    public static readonly TimeSpan StallTimeout = TimeSpan.FromSeconds(20);

    /// <summary>
    /// Downloads medium-sized files such as the list of all bundles, which may take long on a slow connection. It only fails if the data
    /// stops or never ends.
    /// </summary>
    public static Task<byte[]> GetBytes(string url) => WithTimeout(TransferTimeout, async cancellation =>
    {
        using var timeout = CancellationTokenSource.CreateLinkedTokenSource(cancellation);
        timeout.CancelAfter(ResponseTimeout);
        using HttpResponseMessage response = await Client.GetAsync(url, HttpCompletionOption.ResponseHeadersRead, timeout.Token)
            .ConfigureAwait(false);
        response.EnsureSuccessStatusCode();
        await using Stream source = await response.Content.ReadAsStreamAsync(timeout.Token).ConfigureAwait(false);
        var received = new MemoryStream();
        byte[] chunk = new byte[1 << 14];
        for (int byteCount; (byteCount = await source.ReadAsync(chunk, timeout.Token).ConfigureAwait(false)) > 0;
            timeout.CancelAfter(ResponseTimeout))
        {
            received.Write(chunk, 0, byteCount);
            if (received.Length > MaxTextBytes) throw new InvalidDataException($"{url} is too long.");
        }
        return received.ToArray();
    });

    public static Task<string> GetText(string url) =>
        WithTimeout(ResponseTimeout, cancellation => Client.GetStringAsync(url, cancellation));

    /// <summary>Asks a small question, and gets the answer's text.</summary>
    public static Task<string> PostJson(string url, string json) => WithTimeout(ResponseTimeout, async cancellation =>
    {
        using var content = new StringContent(json, Encoding.UTF8, "application/json");
        using HttpResponseMessage response = await Client.PostAsync(url, content, cancellation).ConfigureAwait(false);
        response.EnsureSuccessStatusCode();
        return await response.Content.ReadAsStringAsync(cancellation).ConfigureAwait(false);
    });

    static Task<T> WithTimeout<T>(TimeSpan limit, Func<CancellationToken, Task<T>> send) => Task.Run(async () =>
    {
        using var timeout = new CancellationTokenSource(limit);
        return await send(timeout.Token).ConfigureAwait(false);
    });

    /// <summary>Waits for a download and passes on its result.</summary>
    /// <param name="onFailed">Receives the error if the download fails or can't be read.</param>
    public static IEnumerator WaitForResult<T>(Task<T> transfer, Action<T> onReceived, Action<Exception>? onFailed = null)
    {
        while (!transfer.IsCompleted) yield return null;
        try
        {
            onReceived(transfer.GetAwaiter().GetResult());
        }
        catch (Exception exception) // whatever is wrong with the address or the file, the game must be able to start
        {
            Log.Warn($"The delivery network failed: {exception.Message}");
            onFailed?.Invoke(exception);
        }
    }

    /// <summary>Starts a long download. Only its first response has a time limit.</summary>
    public static async Task<Stream> Open(string url, long size)
    {
        HttpResponseMessage response =
            await WithTimeout(StallTimeout, cancellation => Client.GetAsync(url, HttpCompletionOption.ResponseHeadersRead, cancellation))
                .ConfigureAwait(false);
        response.EnsureSuccessStatusCode();
        if (response.Content.Headers.ContentLength is { } length && length != size)
            throw new InvalidDataException($"Received {length} bytes instead of {size}.");
        return await response.Content.ReadAsStreamAsync().ConfigureAwait(false);
    }
}
