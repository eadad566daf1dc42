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
        using X509Certificate2 own = Certificate(), other = Certificate();
        string pinned = CUtil.CryptoCertificate(true, own.GetPublicKeyString());
        Assert.NotEqual(own.GetPublicKeyString(), pinned);

        using var content = new PackedContent(("tables/GLOBAL_TABLE.csv", $"SERVER_KEY:text\n{pinned.ToLowerInvariant()}\n"));
        CGlobalData.Instance.Parse();
        Assert.True(Q4CertificateChecker.HasPinnedKey(own));
        Assert.False(Q4CertificateChecker.HasPinnedKey(other));

        CGlobalData.Delete();
        Assert.False(Q4CertificateChecker.HasPinnedKey(own));
    }

    static X509Certificate2 Certificate()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        return new CertificateRequest("CN=golf", key, HashAlgorithmName.SHA256)
            .CreateSelfSigned(DateTimeOffset.UtcNow, DateTimeOffset.UtcNow.AddDays(1));
    }

    [Theory]
    [InlineData("picture", true)]
    [InlineData("text", false)]
    [InlineData("missing", false)]
    public async Task A_picture_comes_from_the_web_or_not_at_all(string name, bool comes)
    {
        using HttpListener server = LocalPorts.Serve();
        Task answer = Answer(server);

        Sprite? got = null;
        IEnumerator download = CUtil.GetSpriteFromURL(server.Prefixes.Single() + name, sprite => got = sprite);
        while (download.MoveNext()) await Task.Delay(1);
        await answer;
        Assert.Equal(comes, got is not null);
    }

    static async Task Answer(HttpListener server)
    {
        HttpListenerContext call = await server.GetContextAsync();
        using SKBitmap bitmap = new(4, 4);
        if (call.Request.Url!.AbsolutePath == "/missing") call.Response.StatusCode = 404;
        else if (call.Request.Url.AbsolutePath == "/text") call.Response.OutputStream.Write("no picture"u8);
        else bitmap.Encode(call.Response.OutputStream, SKEncodedImageFormat.Png, 90);
        call.Response.Close();
    }
}
