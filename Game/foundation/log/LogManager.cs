using System.Collections.Immutable;

namespace Plumefrolic;

/// <summary>Keeps the latest lines of the log for the debug console and for reports, and measures how long steps take.</summary>
public sealed class LogManager : Singleton<LogManager>
{
    public const int MAX_LOGLIMIT = 256;

    /// <summary>Begins the warnings that are the game's own errors.</summary>
    public const string ulmarErrorTag = "<color=#FF0000>LOG_ULMAR_ERROR-</color>";

    static readonly ImmutableDictionary<string, string> COLOR_TABLE =
        new Dictionary<string, string> { ["lightblue_extra1"] = "#7cc1d8", ["assert"] = "#D06C6CFF" }.ToImmutableDictionary();

    readonly Queue<DebugLogItem> m_collectionLog = new(MAX_LOGLIMIT);
    readonly List<(string Name, double Time)> timeLogList = [];
    readonly Dictionary<eLOG_TITLE, Action<string>?> LogMessageReceivedContainer = [];

    public static void LogForceError(string text) => Log.Error(text);

    /// <summary>The code of a colour that has a name here, else what was given.</summary>
    public static string ColorMacro(string color) => COLOR_TABLE.GetValueOrDefault(color, color);

    /// <param name="stack">Where an error came from.</param>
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

    /// <summary>A line for those who listen to its title. Nobody else hears of it.</summary>
    public void CustomLog(eLOG_TITLE title, string message)
    {
        if (title != eLOG_TITLE.NONE) LogMessageReceivedContainer.GetValueOrDefault(title)?.Invoke(message);
    }

    public void StartTimeLog(string name)
    {
        timeLogList.Clear();
        timeLogList.Add((name, Clock.Device.GetTimestamp()));
    }

    public void AddTimeLog(string name)
    {
        if (timeLogList.Count > 0) timeLogList.Add((name, Clock.Device.GetTimestamp()));
    }

    /// <summary>Logs how many seconds each step took, and all of them.</summary>
    public void EndTimeLogAndPrint(string name)
    {
        if (timeLogList.Count == 0) return;
        AddTimeLog(name);
        double frequency = Clock.Device.TimestampFrequency;
        for (int i = 1; i < timeLogList.Count; i++)
        {
            (string step, double time) = timeLogList[i];
            Log.Info($"name : {step} ||  elapsed time : {(time - timeLogList[i - 1].Time) / frequency:0.000}");
        }
        Log.Info($"total time : {(timeLogList[^1].Time - timeLogList[0].Time) / frequency:0.000}");
        timeLogList.Clear();
    }
}
