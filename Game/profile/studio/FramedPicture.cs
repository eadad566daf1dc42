using System.Globalization;

namespace Plumefrolic;

/// <summary>Shares what a frame on the screen holds: a picture among the player's own, and a line to go with it.</summary>
static class FramedPicture
{
    public static void Share(UIRect frame, [TextKey] string text) => WorldPhoto.RequestScreen(screen =>
    {
        string file = Path.Combine(AppFolders.Data, $"photo_{Clock.Now.ToString("yyyyMMddHHmmss", CultureInfo.InvariantCulture)}.jpg");
        try
        {
            foreach (string shared in Directory.GetFiles(AppFolders.Data, "photo_*.jpg")) File.Delete(shared); // the player has copies of them
            AtomicFile.Write(file, screen.Develop(frame));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"A picture can't be shared: {fault.Message}");
            UIWindowManager.Instance?.ShowInstancePopup("ALBUM_POPUP_7");
            return;
        }
        NativePlugin.ShareImage($"{file}::{CTextData.GetText("APP_INVITATION")}::{CTextData.GetText(text)}");
    });
}
