using System.Globalization;

namespace Plumefrolic;

/// <summary>Shares the part of the screen inside a frame: saves it as a picture, and copies a text to go with it.</summary>
static class ScreenshotSharing
{
    public static void Share(UIRect frame, [TextKey] string textKey)
    {
        // toasts would cover the frame
        UIWindowManager.Instance?.GetPopupInfo(UIWindowBase.EnumUIWindowType.instantPopup)
            .CloseAll(isForceDestroy: false, isAnimationSkip: true);
        Screenshot.RequestScreen(screen => Share(screen.ToJpeg(frame), textKey));
    }

    static void Share(byte[] picture, [TextKey] string textKey)
    {
        string file = Path.Combine(AppFolders.Data, $"photo_{Clock.Now.ToString("yyyyMMddHHmmss", CultureInfo.InvariantCulture)}.jpg");
        // the player has already shared the earlier pictures
        foreach (string oldPicture in Directory.GetFiles(AppFolders.Data, "photo_*.jpg")) PictureFiles.Delete(oldPicture);
        if (PictureFiles.Write(file, picture))
            NativePlugin.ShareImage($"{file}::{CTextData.GetText("APP_INVITATION")}::{CTextData.GetText(textKey)}");
    }
}
