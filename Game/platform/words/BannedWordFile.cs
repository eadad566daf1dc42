using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Plumefrolic;

/// <summary>The list of banned words as delivered by the service: encrypted, compressed and with a checksum.</summary>
public sealed record BannedWordFile
{
    const int MaxFileSize = 1 << 24;

    /// <summary>1 for a complete list, 0 for changes to the current one.</summary>
    public int resultType { get; init; }

    public int revision { get; init; }

    public string url { get; init; } = "";

    public long? fileSize { get; init; }

    public string? md5 { get; init; }

    public IReadOnlyDictionary<string, Entry>? change { get; init; }

    public sealed record Entry(string word, string lang, string country, string usage, string action);

    [JsonIgnore]
    public string Changes => string.Concat((change ?? new Dictionary<string, Entry>()).Values
        .Select(static entry => $"{entry.word}\t{entry.lang}\t{entry.country}\t{entry.usage}\n"));

    /// <summary>Null if the service offers no list.</summary>
    public static BannedWordFile? Read(string answer)
    {
        const int SuccessCode = 100;
        using JsonDocument document = JsonDocument.Parse(answer);
        bool isSuccess = document.RootElement.TryGetProperty("resultCode", out JsonElement code) && code.GetInt32() == SuccessCode;
        return isSuccess && document.RootElement.TryGetProperty("bundleInfo", out JsonElement info)
            ? info.Deserialize<BannedWordFile>() : null;
    }

    /// <exception cref="InvalidDataException">The data is damaged, or doesn't match its announced size or checksum.</exception>
    public string Unpack(byte[] packed, string key)
    {
        if (fileSize is { } size && packed.Length != size || md5 is { Length: > 0 } checksum && !MatchesChecksum(packed, checksum))
            throw new InvalidDataException("The list of banned words doesn't match its announced size or checksum.");
        try
        {
            using var aes = Aes.Create();
            aes.Key = Encoding.UTF8.GetBytes(key);
            byte[] compressed = aes.DecryptCbc(packed, new byte[aes.BlockSize / 8]);
            using var unzipStream = new ZLibStream(new MemoryStream(compressed), CompressionMode.Decompress);
            byte[] text = new byte[MaxFileSize];
            int length = unzipStream.ReadAtLeast(text, text.Length, throwOnEndOfStream: false);
            return Encoding.UTF8.GetString(text, 0, length);
        }
        catch (CryptographicException exception)
        {
            throw new InvalidDataException(exception.Message, exception);
        }
    }

    static bool MatchesChecksum(byte[] bytes, string checksum) =>
        Convert.ToHexString(MD5.HashData(bytes)).Equals(checksum, StringComparison.OrdinalIgnoreCase);
}
