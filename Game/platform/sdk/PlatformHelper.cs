using System.Text.Json.Nodes;
using static vexa.BridgeJson;

namespace vexa;

/// <summary>Functions of the device's operating system.</summary>
public static class PlatformHelper
{
    /// <summary>Lets the player send something to others.</summary>
    public static void share(PlatformShare platformShare, Action<ResultAPI> listener) =>
        Request("share", listener, ("shareType", (int)platformShare.shareType), ("shareSubject", platformShare.subject),
            ("shareText", platformShare.text), ("shareMedia", Write(platformShare.media)));

    /// <param name="listener">Receives the permissions that were granted, and those that were denied.</param>
    public static void requestUserPermissions(IEnumerable<string> requests,
        Action<ResultAPI, IReadOnlyList<string>, IReadOnlyList<string>> listener) =>
        VEXABridgePlugin.Call(nameof(PlatformHelper), "requestUserPermissions", (result, answer) =>
            listener(result, ReadList<string>(answer, "granted"), ReadList<string>(answer, "denied")), ("requests", Write(requests)));

    public static void completeUpdate(int completeState) => Request("completeUpdate", null, ("completeState", completeState));

    public static void showInAppBrowser(InAppBrowserParam param, Action<ResultAPI> listener) =>
        Request("showInAppBrowser", listener, ("param", Write(param)!.ToJsonString()));

    public static void showInAppWebView(InAppWebViewParam param, Action<ResultAPI> listener) =>
        Request("showInAppWebView", listener, ("param", Write(param)!.ToJsonString()));

    /// <summary>Saves a picture in a file that can be shared.</summary>
    /// <returns>The file's path; null if the bytes aren't a picture.</returns>
    public static string? saveQrcodeToPng(byte[] bytes)
    {
        string path = Path.Combine(AppFolders.Data, "ShareImage.png");
        return PictureFile.SavePng(bytes, path) ? path : null;
    }

    /// <summary>Converts hexadecimal digits to bytes; empty if the text contains anything else.</summary>
    public static byte[] StringToByteArray(string hex) =>
        hex.Length % 2 == 0 && hex.All(char.IsAsciiHexDigit) ? Convert.FromHexString(hex) : [];

    static void Request(string method, Action<ResultAPI>? listener, params ReadOnlySpan<(string, JsonNode?)> parameters) =>
        VEXABridgePlugin.Request(nameof(PlatformHelper), method, listener, parameters);
}
