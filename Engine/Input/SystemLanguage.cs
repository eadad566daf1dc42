using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// The language of the player's operating system. The runtime doesn't know it, because the program formats numbers the same way everywhere.
/// </summary>
public static unsafe partial class SystemLanguage
{
    const int MaxNameLength = 85;

    /// <summary>For example "de-AT" or "zh-Hant-TW". Tests replace it.</summary>
    public static string Tag { get; set; } = OperatingSystem.IsWindows() ? ReadFromWindows() : ReadFromEnvironment();

    /// <summary>The first of these variables that is set counts, for example "de_AT.UTF-8".</summary>
    static string ReadFromEnvironment()
    {
        foreach (string name in (ReadOnlySpan<string>)["LC_ALL", "LC_MESSAGES", "LANG"])
            if (Environment.GetEnvironmentVariable(name) is { Length: > 0 } value) return value.Split('.', '@')[0].Replace('_', '-');
        return "";
    }

    static string ReadFromWindows()
    {
        char* name = stackalloc char[MaxNameLength];
        return GetUserDefaultLocaleName(name, MaxNameLength) > 0 ? new string(name) : "";
    }

    [LibraryImport("kernel32")]
    private static partial int GetUserDefaultLocaleName(char* name, int length);
}
