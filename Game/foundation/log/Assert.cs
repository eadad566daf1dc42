using System.Diagnostics;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Q4;

/// <summary>
/// Checks that also run in release builds. A failed check is shown to the player and logged, and the game goes on. If the same notice is
/// already shown, the new one waits until it is closed.
/// </summary>
public static class Assert
{
    /// <summary>A check that fails in every frame must not fill the memory.</summary>
    const int MaxPendingNotices = 16;

    /// <summary>As many as fit into the notice.</summary>
    const int MaxStackFrames = 12;

    static readonly Queue<string> mlstSameMsg = [];
    static string? shownNotice;

    /// <summary>Returns the condition, so that the caller can skip what depends on it.</summary>
    public static bool VERIFY(bool condition, string notice = "", [CallerFilePath] string file = "", [CallerLineNumber] int line = 0,
        [CallerMemberName] string method = "")
    {
        if (condition) return true;
        string text = $"{notice}\n\nFile: {Path.GetFileName(file)}\nLine Number: {line}\nMethod: {method}\n\n{GetCallStack()}";
        Log.Error($"{Path.GetFileName(file)}({line}) {method}: {notice}");
        if (notice != shownNotice) ShowNotice(notice, text);
        else if (mlstSameMsg.Count < MaxPendingNotices) mlstSameMsg.Enqueue(text);
        return false;
    }

    /// <summary>For callers that continue in any case.</summary>
    public static void ASSERT(bool condition, string notice = "", [CallerFilePath] string file = "", [CallerLineNumber] int line = 0,
        [CallerMemberName] string method = "") => VERIFY(condition, notice, file, line, method);

    /// <summary>The call stack, starting with the failing method.</summary>
    static string GetCallStack() => string.Join('\n', new StackTrace().GetFrames()
        .Select(static frame => frame.GetMethod()).OfType<MethodBase>()
        .SkipWhile(static method => method.DeclaringType == typeof(Assert)).Take(MaxStackFrames)
        .Select(static method => $"at {method.DeclaringType?.Name}.{method.Name}"));

    static void ShowNotice(string notice, string text)
    {
        shownNotice = notice;
        NativePlugin.ShowAlert(text);
    }

    /// <summary>The player has closed the notice: shows the next one.</summary>
    public static void ShowNextNotice()
    {
        shownNotice = null;
        if (mlstSameMsg.TryDequeue(out string? text)) ShowNotice(text, text);
    }

    public static void DiscardNotices()
    {
        shownNotice = null;
        mlstSameMsg.Clear();
    }
}
