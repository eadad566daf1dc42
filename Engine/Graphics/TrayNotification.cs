using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>A notification beside the clock of Windows.</summary>
public static unsafe partial class TrayNotification
{
    const uint Add = 0, Remove = 2, HasIcon = 2, HasTip = 4, HasNotice = 16, InformationIcon = 32516;

    /// <summary>A new notification replaces the previous one.</summary>
    public static void Show(string program, string title, string text)
    {
        if (Window.Current is null) return;
        Hide();
        Notice notice = CreateNotice();
        (notice.Flags, notice.Icon) = (HasIcon | HasTip | HasNotice, LoadIconW(0, (nint)InformationIcon));
        CopyText(program, notice.Tip, Notice.TipLength);
        CopyText(title, notice.Title, Notice.TitleLength);
        CopyText(text, notice.Text, Notice.TextLength);
        Shell_NotifyIconW(Add, &notice);
    }

    /// <summary>Without this, the icon would stay beside the clock until the program ends.</summary>
    public static void Hide()
    {
        if (Window.Current is null) return;
        Notice notice = CreateNotice();
        Shell_NotifyIconW(Remove, &notice);
    }

    static Notice CreateNotice() => new() { Size = (uint)sizeof(Notice), Window = (nint)Raylib.GetWindowHandle(), Number = 1 };

    static void CopyText(string text, char* target, int length)
    {
        int count = Math.Min(text.Length, length - 1);
        text.AsSpan(0, count).CopyTo(new Span<char>(target, length));
    }

    [StructLayout(LayoutKind.Sequential, CharSet = CharSet.Unicode)]
    struct Notice
    {
        public const int TipLength = 128, TextLength = 256, TitleLength = 64;

        public uint Size;
        public nint Window;
        public uint Number, Flags, Message;
        public nint Icon;
        public fixed char Tip[TipLength];
        public uint State, StateMask;
        public fixed char Text[TextLength];
        public uint Version;
        public fixed char Title[TitleLength];
        public uint Kind;
        public Guid Item;
        public nint LargeIcon;
    }

    [LibraryImport("shell32")]
    private static partial int Shell_NotifyIconW(uint message, Notice* notice);

    [LibraryImport("user32")]
    private static partial nint LoadIconW(nint module, nint name);
}
