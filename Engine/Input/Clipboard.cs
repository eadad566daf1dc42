using Raylib_cs;

namespace Engine;

/// <summary>The clipboard. Without a window, only the program itself can use it.</summary>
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

    /// <summary>The text as a single line, with spaces in place of line breaks.</summary>
    public static string Line => Text.Trim('\r', '\n').ReplaceLineEndings(" ");
}
