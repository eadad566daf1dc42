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
    public static Task<byte[]> GetBytes(string url) => WithTimeout(TransferTimeout, async stop =>
    {
        using var silence = CancellationTokenSource.CreateLinkedTokenSource(stop);
        silence.CancelAfter(ResponseTimeout);
        using HttpResponseMessage response = await Client.GetAsync(url, HttpCompletionOption.ResponseHeadersRead, silence.Token)
            .ConfigureAwait(false);
        response.EnsureSuccessStatusCode();
        await using Stream source = await response.Content.ReadAsStreamAsync(silence.Token).ConfigureAwait(false);
        var received = new MemoryStream();
        byte[] chunk = new byte[1 << 14];
        for (int read; (read = await source.ReadAsync(chunk, silence.Token).ConfigureAwait(false)) > 0;
            silence.CancelAfter(ResponseTimeout))
        {
            received.Write(chunk, 0, read);
            if (received.Length > MaxTextBytes) throw new InvalidDataException($"{url} is too long.");
        }
        return received.ToArray();
    });

    public static Task<string> GetText(string url) => WithTimeout(ResponseTimeout, stop => Client.GetStringAsync(url, stop));

    /// <summary>Asks a small question, and gets the answer's text.</summary>
    public static Task<string> Ask(string url, string json) => WithTimeout(ResponseTimeout, async stop =>
    {
        using var question = new StringContent(json, Encoding.UTF8, "application/json");
        using HttpResponseMessage response = await Client.PostAsync(url, question, stop).ConfigureAwait(false);
        response.EnsureSuccessStatusCode();
        return await response.Content.ReadAsStringAsync(stop).ConfigureAwait(false);
    });

    static Task<T> WithTimeout<T>(TimeSpan limit, Func<CancellationToken, Task<T>> ask) => Task.Run(async () =>
    {
        using var late = new CancellationTokenSource(limit);
        return await ask(late.Token).ConfigureAwait(false);
    });

    /// <summary>Waits for a download and passes on its result.</summary>
    /// <param name="failed">Receives the error if the download fails or can't be read.</param>
    public static IEnumerator Read<T>(Task<T> transfer, Action<T> read, Action<Exception>? failed = null)
    {
        while (!transfer.IsCompleted) yield return null;
        try
        {
            read(transfer.GetAwaiter().GetResult());
        }
        catch (Exception exception) // whatever is wrong with the address or the file, the game must be able to start
        {
            Log.Warn($"The delivery network failed: {exception.Message}");
            failed?.Invoke(exception);
        }
    }

    /// <summary>Starts a long download. Only its first response has a time limit.</summary>
    public static async Task<Stream> Open(string url, long size)
    {
        HttpResponseMessage response =
            await WithTimeout(StallTimeout, stop => Client.GetAsync(url, HttpCompletionOption.ResponseHeadersRead, stop))
                .ConfigureAwait(false);
        response.EnsureSuccessStatusCode();
        if (response.Content.Headers.ContentLength is { } length && length != size)
            throw new InvalidDataException($"Received {length} bytes instead of {size}.");
        return await response.Content.ReadAsStreamAsync().ConfigureAwait(false);
    }
}
