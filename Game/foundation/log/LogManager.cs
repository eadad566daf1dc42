using System.Collections.Immutable;
using System.Globalization;
using System.Text;

namespace Plumefrolic;

/// <summary>Keeps the latest lines of the log for the debug console and for reports, and measures how long steps take.</summary>
public sealed class LogManager : Singleton<LogManager>
{
    public const int MAX_LOGLIMIT = 256;

    /// <summary>Prefix of warnings that are the game's own errors.</summary>
    public const string ulmarErrorTag = "<color=#FF0000>LOG_ULMAR_ERROR-</color>";

    static readonly ImmutableDictionary<string, string> COLOR_TABLE =
        new Dictionary<string, string> { ["lightblue_extra1"] = "#7cc1d8", ["assert"] = "#D06C6CFF" }.ToImmutableDictionary();

    readonly Queue<DebugLogItem> m_collectionLog = new(MAX_LOGLIMIT);
    readonly List<(string Name, DateTime Time)> timeLogList = [];

    /// <summary>Finished reports that aren't saved yet.</summary>
    readonly StringBuilder timeLogString = new();
    readonly Dictionary<eLOG_TITLE, Action<string>?> LogMessageReceivedContainer = [];

    public static void LogForceError(string text) => Log.Error(text);

    /// <summary>The code of a named colour, or the text itself if the name is unknown.</summary>
    public static string ColorMacro(string color) => COLOR_TABLE.GetValueOrDefault(color, color);

    /// <param name="stack">The call stack of the error.</param>
    public void AddString(eLOG_TYPE type, string text, string stack = "")
    {
        if (m_collectionLog.Count == MAX_LOGLIMIT) m_collectionLog.Dequeue();
        m_collectionLog.Enqueue(new DebugLogItem(type, type == eLOG_TYPE.LOG_ERROR ? text + stack : text));
    }

    /// <summary>The latest lines, the oldest first.</summary>
    public IReadOnlyCollection<DebugLogItem> GetAllLogList() => m_collectionLog;

    public void Clear() => m_collectionLog.Clear();

    public string GetPrintMessage() => string.Concat(m_collectionLog.Select(item => item.m_strlogText + "\r\n"));

    public void AddLogMessageReceived(eLOG_TITLE title, Action<string> listener) =>
        LogMessageReceivedContainer[title] = LogMessageReceivedContainer.GetValueOrDefault(title) + listener;

    public void RemoveLogMessageReceived(eLOG_TITLE title, Action<string> listener) =>
        LogMessageReceivedContainer[title] = LogMessageReceivedContainer.GetValueOrDefault(title) - listener;

    /// <summary>Sends a line only to the listeners of its title.</summary>
    public void CustomLog(eLOG_TITLE title, string message)
    {
        if (title != eLOG_TITLE.NONE) LogMessageReceivedContainer.GetValueOrDefault(title)?.Invoke(message);
    }

    public void StartTimeLog(string name)
    {
        timeLogList.Clear();
        timeLogList.Add((name, Clock.Now));
    }

    /// <summary>Ends a step if a measurement is running.</summary>
    public void AddTimeLog(string name)
    {
        if (timeLogList.Count > 0) timeLogList.Add((name, Clock.Now));
    }

    /// <summary>Ends the last step, and logs the seconds of each step and their total.</summary>
    public void EndTimeLogAndPrint(string name)
    {
        if (timeLogList.Count == 0) return;
        AddTimeLog(name);
        string report = string.Join('\n', timeLogList.Select(FormatStep));
        timeLogList.Clear();
        Log.Info(report);
        if (Cheat.IsAllowed) timeLogString.AppendLine().Append(report);
    }

    string FormatStep((string Name, DateTime Time) step, int index)
    {
        string line = $"name : {step.Name} ||  time : {step.Time:HH:mm:ss.fff}";
        if (index > 0) line += $" ||  elapsed time : {GetSecondsSince(index - 1)}";
        return index < timeLogList.Count - 1 ? line : $"{line} ||  total time : {GetSecondsSince(0)}";

        string GetSecondsSince(int stepIndex) =>
            (step.Time - timeLogList[stepIndex].Time).TotalSeconds.ToString("0.000", CultureInfo.InvariantCulture);
    }

    /// <summary>Writes all new reports to a file in the working directory.</summary>
    public void SaveTimeLog()
    {
        if (timeLogString.Length == 0) return;
        try
        {
            File.WriteAllText("Q4.txt", $"{timeLogString}");
            timeLogString.Clear();
        }
        catch (Exception exception) when (WriteFaults.IsWriteFault(exception))
        {
            Log.Warn($"The times can't be saved: {exception.Message}");
        }
    }
}
