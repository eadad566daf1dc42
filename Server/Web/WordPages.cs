using System.IO.Compression;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Plumefrolic.Server;

/// <summary>Provides the list of words that names and messages must not contain. Games download it whenever it has changed.</summary>
sealed class WordPages : IWebPages
{
    const string ListPath = "/words.bin";
    const int Success = 100;
    const int OnlyChanges = 0;
    const int WholeList = 1;

    readonly byte[] encryptedList;
    readonly int revision;

    public WordPages()
    {
        using Stream list = Assembly.GetExecutingAssembly().GetManifestResourceStream("banned")!;
        using var text = new MemoryStream();
        list.CopyTo(text);
        revision = BitConverter.ToInt32(SHA256.HashData(text.ToArray())) & int.MaxValue | 1;
        encryptedList = Encrypt(text.ToArray());
    }

    static byte[] Encrypt(byte[] text)
    {
        using var compressed = new MemoryStream();
        using (var zip = new ZLibStream(compressed, CompressionLevel.Optimal, leaveOpen: true)) zip.Write(text);
        using var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(TableRow.Read("WORD_FILTER_TABLE")[0].Text("KEY"));
        return aes.EncryptCbc(compressed.ToArray(), new byte[aes.BlockSize / 8]);
    }

    public void Map(WebApplication app)
    {
        app.MapPost("/gateway.php", (HttpRequest request) => WebAnswer.To(request, body => Describe(request, body)));
        app.MapGet(ListPath, () => Results.Bytes(encryptedList));
    }

    /// <summary>A game that already has the list is told that nothing has changed.</summary>
    string Describe(HttpRequest request, JsonElement body)
    {
        bool isKnown = body.GetProperty("revision").GetInt32() == revision;
        return RecordJson.Write(new
        {
            resultCode = Success,
            bundleInfo = new
            {
                resultType = isKnown ? OnlyChanges : WholeList,
                revision,
                change = new { },
                url = $"{request.Scheme}://{request.Host}{ListPath}",
                fileSize = encryptedList.Length,
                md5 = Convert.ToHexString(MD5.HashData(encryptedList)),
            },
        });
    }
}
