using System.Collections;
using System.Diagnostics;

namespace Plumefrolic;

/// <summary>What the game asks of the device itself.</summary>
public static partial class NativePlugin
{
    const string Separator = "::";

    /// <summary>Shows a notice that isn't part of the game, and waits for nothing.</summary>
    public static void ShowAlert(string message)
    {
        if (UIWindowManager.Instance is { } windows) windows.ShowMessagePopup(message, onConfirmCallback: Q4.Assert.Next);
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
        Task copying = Task.Run(() =>
        {
            Directory.CreateDirectory(AppFolders.Pictures);
            File.Copy(picture, kept, overwrite: true);
        });
        while (!copying.IsCompleted) yield return null;
        if (copying.Exception?.InnerException is { } fault)
        {
            Log.Warn($"{picture} can't be shared: {fault.Message}");
            WriteFaults.Look(AppFolders.Pictures);
        }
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
