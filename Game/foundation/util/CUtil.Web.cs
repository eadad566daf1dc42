using System.Collections;

namespace Plumefrolic;

/// <content>Pictures from the web, and the server's name and key.</content>
public static partial class CUtil
{
    const string HEX_CHAR_ARRAY = "0123456789ABCDEF";

    /// <summary>The shift of the digits of the server's key in the table.</summary>
    const int CERTIFICATE_FLAG = 11;

    const int MaxPictureBytes = 8 << 20;

    static readonly HttpClient PictureClient = new() { MaxResponseContentBufferSize = MaxPictureBytes, Timeout = TimeSpan.FromSeconds(20) };

    /// <summary>The type of the current server, as text.</summary>
    public static string GetServerString() => WebDefine.cur_type switch
    {
        WEB_SERVER_TYPE.QA => "QA Server",
        WEB_SERVER_TYPE.ULMAR => "ULMAR Server",
        WEB_SERVER_TYPE.CUSTOM => WebDefine.CUR_URL,
        WEB_SERVER_TYPE.ALPHA => "Alpha Server",
        WEB_SERVER_TYPE.LIVE_QA => "Live QA Server",
        _ => "Personal Server",
    };

    /// <summary>Downloads a picture. If that fails, the callback isn't called.</summary>
    public static IEnumerator GetSpriteFromURL(string url, Action<Sprite>? imageChanger)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out Uri? pictureUrl) || pictureUrl.Scheme is not ("https" or "http")) yield break;
        Task<byte[]> download = PictureClient.GetByteArrayAsync(pictureUrl);
        while (!download.IsCompleted) yield return null;
        if (!download.IsCompletedSuccessfully)
        {
            Log.Info($"There is no picture at {url}: {download.Exception?.InnerException?.Message}");
            yield break;
        }
        if (CreateSprite(url, download.Result) is { } sprite) imageChanger?.Invoke(sprite);
    }

    static Sprite? CreateSprite(string url, byte[] bytes)
    {
        try
        {
            return Sprite.FromImage(url, bytes);
        }
        catch (InvalidDataException exception)
        {
            Log.Info($"{url}: {exception.Message}");
            return null;
        }
    }

    /// <summary>Shifts the digits of a hexadecimal text, or reverts the shift.</summary>
    /// <exception cref="FormatException">The text contains a character that isn't a hexadecimal digit.</exception>
    public static string CryptoCertificate(bool isEncrypt, string certText) =>
        string.Create(certText.Length, (isEncrypt, certText), static (result, source) =>
    {
        for (int i = 0; i < result.Length; i++)
        {
            int digit = Convert.ToInt32(source.certText[i].ToString(), 16);
            result[i] = HEX_CHAR_ARRAY[digit + (source.isEncrypt ? CERTIFICATE_FLAG : HEX_CHAR_ARRAY.Length - CERTIFICATE_FLAG) & 15];
        }
    });
}
