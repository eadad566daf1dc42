using System.Globalization;

namespace Plumefrolic;

/// <summary>Shares what a frame on the screen holds: a picture among the player's own, and a line to go with it.</summary>
static class FramedPicture
{
    public static void Share(UIRect frame, [TextKey] string text)
    {
        // they lie over the frame
        UIWindowManager.Instance?.GetPopupInfo(UIWindowBase.EnumUIWindowType.instantPopup)
            .CloseAll(isForceDestroy: false, isAnimationSkip: true);
        WorldPhoto.RequestScreen(screen => Share(screen.Develop(frame), text));
    }

    static void Share(byte[] picture, [TextKey] string text)
    {
        string file = Path.Combine(AppFolders.Data, $"photo_{Clock.Now.ToString("yyyyMMddHHmmss", CultureInfo.InvariantCulture)}.jpg");
        // the player has copies of them
        foreach (string shared in Directory.GetFiles(AppFolders.Data, "photo_*.jpg")) PictureFiles.Delete(shared);
        if (PictureFiles.Write(file, picture))
            NativePlugin.ShareImage($"{file}::{CTextData.GetText("APP_INVITATION")}::{CTextData.GetText(text)}");
    }
}
