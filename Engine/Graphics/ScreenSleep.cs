using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Keeps the screen from turning off while the player looks at the game: watchers of a round and players who wait for others touch nothing
/// for a long time. It regularly reports activity to the system.
/// </summary>
static partial class ScreenSleep
{
    const double PostponeInterval = 30;

    /// <summary>On Windows: both the system and the display must stay on.</summary>
    const uint KeepSystemAndDisplayOn = 1 | 2;

    const uint Utf8 = 0x08000100;

    static double nextPostponeTime;
    static nint display;
    static uint assertion;

    /// <summary>To be called every frame in which the player sees the game.</summary>
    public static void Postpone()
    {
        if (Clock.RealTime < nextPostponeTime) return;
        nextPostponeTime = Clock.RealTime + PostponeInterval;
        try
        {
            if (OperatingSystem.IsWindows()) _ = SetThreadExecutionState(KeepSystemAndDisplayOn);
            else if (OperatingSystem.IsLinux()) PostponeOnX11();
            else if (OperatingSystem.IsMacOS()) PostponeOnMac();
        }
        catch (Exception exception) when (exception is DllNotFoundException or EntryPointNotFoundException)
        {
            nextPostponeTime = double.PositiveInfinity; // not supported on this system
        }
    }

    static void PostponeOnX11()
    {
        if (display == 0) display = XOpenDisplay(0);
        if (display == 0) return;
        _ = XResetScreenSaver(display);
        _ = XFlush(display);
    }

    static void PostponeOnMac()
    {
        nint reason = CFStringCreateWithCString(0, "Golf", Utf8);
        _ = IOPMAssertionDeclareUserActivity(reason, 0, ref assertion);
        CFRelease(reason);
    }

    [LibraryImport("kernel32")]
    private static partial uint SetThreadExecutionState(uint state);

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XResetScreenSaver(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint display);

    [LibraryImport("/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint CFStringCreateWithCString(nint allocator, string text, uint encoding);

    [LibraryImport("/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation")]
    private static partial void CFRelease(nint thing);

    [LibraryImport("/System/Library/Frameworks/IOKit.framework/IOKit")]
    private static partial int IOPMAssertionDeclareUserActivity(nint reason, int kind, ref uint assertion);
}
