using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Shows a message box of the system when no window of the game can. On Windows, players don't see a program's console.</summary>
public static partial class SystemMessageBox
{
    const uint Warning = 0x30;

    /// <summary>Waits until the player has read it.</summary>
    public static void Show(string title, string text)
    {
        if (OperatingSystem.IsWindows()) _ = MessageBoxW(0, text, title, Warning);
        else Console.Error.WriteLine(text);
    }

    [LibraryImport("user32", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBoxW(nint window, string text, string title, uint kind);
}
