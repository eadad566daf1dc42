using System.Collections;
using System.Diagnostics;
using System.Numerics;

namespace Plumefrolic;

/// <summary>Services of the device: messages, the clipboard, sharing, the browser.</summary>
public static partial class NativePlugin
{
    const string Separator = "::";

    /// <summary>Large enough for messages that also name their place in the code.</summary>
    static readonly Vector2 AlertSize = new(760f, 600f);

    /// <summary>Shows a technical message without pausing the game. The player can skip those that are still waiting.</summary>
    public static void ShowAlert(string message)
    {
        var alert = new Metadata
        {
            { "titleTextKey", "GENERAL_GUIDE" }, { "messageTextKey", message },
            { "OKButtonMsgTextKey", "800040" }, { "confirmAction", (Action)Q4.Assert.ShowNextNotice },
            { "CancelButtonMsgTextKey", "HUD_SKIP" }, { "rejectAction", (Action)Q4.Assert.DiscardNotices },
        };
        if (UIWindowManager.Instance?.ShowSystemPopup(PathData.UI_PREFAB_PATH, "UIPopup_Check", alert) is { } popup)
            popup.Rect.Resize(AlertSize);
        else Q4.Assert.ShowNextNotice();
    }

    public static void CopyClipboard(string message) => Clipboard.Text = message;

    /// <summary>Copies a text to the clipboard, because a desktop has no system dialog for sharing.</summary>
    /// <param name="message">The title and the text, separated by two colons.</param>
    public static void ShareLink(string message)
    {
        CopyClipboard(message.Split(Separator, 2)[^1]);
        UIWindowManager.Instance?.ShowInstancePopup("SHARE_COPIED");
    }

    /// <summary>Saves a picture in the player's pictures folder, and copies the text to the clipboard.</summary>
    /// <param name="message">The picture's path, a title and the text, separated by two colons each.</param>
    public static void ShareImage(string message)
    {
        string[] parts = message.Split(Separator, 3);
        if (parts.Length > 2) CopyClipboard(parts[2]);
        CEngine.Instance?.StartRoutine(SavePicture(parts[0]));
    }

    static IEnumerator SavePicture(string sourceFile)
    {
        string savedFile = Path.Combine(AppFolders.Pictures, Path.GetFileName(sourceFile));
        var copyTask = Task.Run(() => AtomicFile.Write(savedFile, File.ReadAllBytes(sourceFile)));
        while (!copyTask.IsCompleted) yield return null;
        if (copyTask.Exception?.InnerException is { } exception) Log.Warn($"{sourceFile} can't be shared: {exception.Message}");
        UIWindowManager.Instance?.ShowInstancePopupText(copyTask.IsCompletedSuccessfully
            ? CTextData.GetTextFormat("SHARE_KEPT", savedFile) : CTextData.GetText("SHARE_FAILED"));
    }

    /// <summary>
    /// Opens a web page in the player's browser. Other kinds of links are ignored, because links come from outside the game.
    /// </summary>
    public static void OpenURL(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out Uri? uri) || uri.Scheme is not ("http" or "https")) return;
        try
        {
            Process.Start(new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true })?.Dispose();
        }
        catch (Exception exception) when (exception is System.ComponentModel.Win32Exception or PlatformNotSupportedException)
        {
            Log.Warn($"{url} can't be opened: {exception.Message}");
        }
    }
}
