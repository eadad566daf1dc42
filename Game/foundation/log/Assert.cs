using System.Diagnostics;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Q4;

/// <summary>
/// Checks that stay in the finished game. A failed one tells the person at the device and the log, and the game goes on. The same
/// notice isn't shown twice on top of itself: the second waits for the first.
/// </summary>
public static class Assert
{
    /// <summary>A check that fails in every frame must not fill the memory.</summary>
    const int MostWaiting = 16;

    /// <summary>As many as the notice has room for.</summary>
    const int MostCalls = 12;

    static readonly Queue<string> mlstSameMsg = [];
    static string? shown;

    /// <summary>Returns the condition, so that a caller can step around what failed.</summary>
    public static bool VERIFY(bool condition, string notice = "", [CallerFilePath] string file = "", [CallerLineNumber] int line = 0,
        [CallerMemberName] string method = "")
    {
        if (condition) return true;
        string text = $"{notice}\n\nFile: {Path.GetFileName(file)}\nLine Number: {line}\nMethod: {method}\n\n{CallStack()}";
        Log.Error($"{Path.GetFileName(file)}({line}) {method}: {notice}");
        if (notice != shown) Show(notice, text);
        else if (mlstSameMsg.Count < MostWaiting) mlstSameMsg.Enqueue(text);
        return false;
    }

    /// <summary>The same for a caller that goes on in any case.</summary>
    public static void ASSERT(bool condition, string notice = "", [CallerFilePath] string file = "", [CallerLineNumber] int line = 0,
        [CallerMemberName] string method = "") => VERIFY(condition, notice, file, line, method);

    /// <summary>Who has called whom, the failing method first.</summary>
    static string CallStack() => string.Join('\n', new StackTrace().GetFrames()
        .Select(static frame => frame.GetMethod()).OfType<MethodBase>()
        .SkipWhile(static method => method.DeclaringType == typeof(Assert)).Take(MostCalls)
        .Select(static method => $"at {method.DeclaringType?.Name}.{method.Name}"));

    static void Show(string notice, string text)
    {
        shown = notice;
        NativePlugin.ShowAlert(text);
    }

    /// <summary>The person has read the notice: shows the next one that waits.</summary>
    public static void Next()
    {
        shown = null;
        if (mlstSameMsg.TryDequeue(out string? text)) Show(text, text);
    }

    public static void Skip()
    {
        shown = null;
        mlstSameMsg.Clear();
    }
}
