using System.Collections;
using System.Diagnostics;
using System.Numerics;

namespace Plumefrolic;

/// <summary>What the game asks of the device itself.</summary>
public static partial class NativePlugin
{
    const string Separator = "::";

    /// <summary>Notices also say where in the program they come from.</summary>
    static readonly Vector2 AlertSize = new(760f, 600f);

    /// <summary>Shows a notice that isn't part of the game, and waits for nothing. The player may skip those that still wait.</summary>
    public static void ShowAlert(string message)
    {
        var alert = new Metadata
        {
            { "titleTextKey", "GENERAL_GUIDE" }, { "messageTextKey", message },
            { "OKButtonMsgTextKey", "800040" }, { "confirmAction", (Action)Q4.Assert.Next },
            { "CancelButtonMsgTextKey", "HUD_SKIP" }, { "rejectAction", (Action)Q4.Assert.Skip },
        };
        if (UIWindowManager.Instance?.ShowSystemPopup(PathData.UI_PREFAB_PATH, "UIPopup_Check", alert) is { } box)
            box.Rect.Resize(AlertSize);
        else Q4.Assert.Next();
    }

    public static void CopyClipboard(string message) => Clipboard.Text = message;

    /// <summary>A desktop has nobody to share with: the player gets the invitation to paste it wherever he wants.</summary>
    /// <param name="message">A title, two colons twice, and the text.</param>
    public static void ShareLink(string message)
    {
        CopyClipboard(message.Split(Separator, 2)[^1]);
        UIWindowManager.Instance?.ShowInstancePopup("SHARE_COPIED");
    }

    /// <summary>Lays a picture among the player's own, from where every program can take it. The text comes along for pasting.</summary>
    /// <param name="message">The picture's file, a title and the text, with two colons twice between them.</param>
    public static void ShareImage(string message)
    {
        string[] parts = message.Split(Separator, 3);
        if (parts.Length > 2) CopyClipboard(parts[2]);
        CEngine.Instance?.StartRoutine(Keep(parts[0]));
    }

    static IEnumerator Keep(string picture)
    {
        string kept = Path.Combine(AppFolders.Pictures, Path.GetFileName(picture));
        var copying = Task.Run(() => AtomicFile.Write(kept, File.ReadAllBytes(picture)));
        while (!copying.IsCompleted) yield return null;
        if (copying.Exception?.InnerException is { } fault) Log.Warn($"{picture} can't be shared: {fault.Message}");
        UIWindowManager.Instance?.ShowInstancePopupText(copying.IsCompletedSuccessfully
            ? CTextData.GetTextFormat("SHARE_KEPT", kept) : CTextData.GetText("SHARE_FAILED"));
    }

    /// <summary>Opens a page in the player's browser. Anything but a page stays closed: links come from outside.</summary>
    public static void OpenURL(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out Uri? page) || page.Scheme is not ("http" or "https")) return;
        try
        {
            Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })?.Dispose();
        }
        catch (Exception fault) when (fault is System.ComponentModel.Win32Exception or PlatformNotSupportedException)
        {
            Log.Warn($"{url} can't be opened: {fault.Message}");
        }
    }
}
