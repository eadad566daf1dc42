using System.Collections;
using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Engine;
using Q4;
using SkiaSharp;

namespace Plumefrolic.Tests;

public sealed class WebTests : WorldTest
{
    [Fact]
    public void Only_the_servers_own_key_is_accepted()
    {
        using X509Certificate2 ownCertificate = CreateCertificate(), otherCertificate = CreateCertificate();
        string pinned = CUtil.CryptoCertificate(true, ownCertificate.GetPublicKeyString());
        Assert.NotEqual(ownCertificate.GetPublicKeyString(), pinned);

        using var content = new PackedContent(("tables/GLOBAL_TABLE.csv", $"SERVER_KEY:text\n{pinned.ToLowerInvariant()}\n"));
        CGlobalData.Instance.Parse();
        Assert.True(Q4CertificateChecker.HasPinnedKey(ownCertificate));
        Assert.False(Q4CertificateChecker.HasPinnedKey(otherCertificate));

        CGlobalData.Delete();
        Assert.False(Q4CertificateChecker.HasPinnedKey(ownCertificate));
    }

    static X509Certificate2 CreateCertificate()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        return new CertificateRequest("CN=golf", key, HashAlgorithmName.SHA256)
            .CreateSelfSigned(DateTimeOffset.UtcNow, DateTimeOffset.UtcNow.AddDays(1));
    }

    [Theory]
    [InlineData("picture", true)]
    [InlineData("text", false)]
    [InlineData("missing", false)]
    public async Task A_picture_comes_from_the_web_or_not_at_all(string name, bool isReceived)
    {
        using HttpListener server = LocalPorts.StartServer();
        Task answering = AnswerOneRequest(server);

        Sprite? received = null;
        IEnumerator download = CUtil.GetSpriteFromURL(server.Prefixes.Single() + name, sprite => received = sprite);
        while (download.MoveNext()) await Task.Delay(1);
        await answering;
        Assert.Equal(isReceived, received is not null);
    }

    static async Task AnswerOneRequest(HttpListener server)
    {
        HttpListenerContext context = await server.GetContextAsync();
        using SKBitmap bitmap = new(4, 4);
        if (context.Request.Url!.AbsolutePath == "/missing") context.Response.StatusCode = 404;
        else if (context.Request.Url.AbsolutePath == "/text") context.Response.OutputStream.Write("no picture"u8);
        else bitmap.Encode(context.Response.OutputStream, SKEncodedImageFormat.Png, 90);
        context.Response.Close();
    }
}
