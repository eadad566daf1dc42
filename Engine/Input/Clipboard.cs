using Raylib_cs;

namespace Engine;

/// <summary>What the player can paste elsewhere. Without a window only the program itself sees it.</summary>
public static class Clipboard
{
    static string text = "";

    public static string Text
    {
        get => Window.Current is null ? text : Raylib.GetClipboardText_();
        set
        {
            text = value;
            if (Window.Current is not null) Raylib.SetClipboardText(value);
        }
    }

    /// <summary>The same as one line: what stood on several is still words beside each other.</summary>
    public static string Line => Text.Trim('\r', '\n').ReplaceLineEndings(" ");
}
