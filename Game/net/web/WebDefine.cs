namespace Plumefrolic;

/// <summary>The addresses of the web API. The addresses of all other servers come from there.</summary>
public static class WebDefine
{
    /// <summary>A server started alone on this machine.</summary>
    public const string URL_ALPHA = "http://127.0.0.1:10003/";

    /// <summary>
    /// An address without a server, for a game whose own server isn't running yet. Without any address, the game would open a lobby without
    /// progress instead of waiting for its server.
    /// </summary>
    public const string URL_WITHOUT_SERVER = "http://127.0.0.1:9/";

    /// <summary>The address announced for this build; empty while nobody has announced one.</summary>
    public static string URL_FROM_FTP { get; private set; } = "";

    public static WEB_SERVER_TYPE cur_type { get; private set; } = WEB_SERVER_TYPE.ALPHA;

    /// <summary>Ends in a slash: paths are simply appended.</summary>
    public static string CUR_URL { get; private set; } = URL_ALPHA;

    /// <param name="url">Empty for the built-in address.</param>
    public static void InitAutoURL(string url)
    {
        if (url != "" && !url.EndsWith('/')) url += "/";
        URL_FROM_FTP = url;
        (cur_type, CUR_URL) = url == "" ? (WEB_SERVER_TYPE.ALPHA, URL_ALPHA) : (WEB_SERVER_TYPE.CUSTOM, url);
    }
}
