using System.Globalization;

namespace Plumefrolic;

/// <content>A picture of the whole screen.</content>
public static partial class CUtil
{
    /// <summary>Saves the next frame, including the UI, among the game's own files.</summary>
    public static void ScreenShot()
    {
        DateTime now = ServerClock.GetCurrentTime();
        string name = string.Create(CultureInfo.InvariantCulture,
            $"Plumefrolic{now.Year}{now.Month}{now.Day}{now.Hour}{now.Minute}{now.Second}.png");
        string file = Path.Combine(AppFolders.Data, name);
        Screenshot.RequestScreen(screen =>
        {
            if (PictureFiles.Write(file, screen.ToPng())) Log.Info($"The screenshot is in {file}");
        });
    }
}
