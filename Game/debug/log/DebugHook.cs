using System.Globalization;

namespace Plumefrolic;

/// <summary>Passes the program's log to the testers' console, adding the time to each line.</summary>
public sealed class DebugHook : Singleton<DebugHook>
{
    static readonly eLOG_TITLE[] Titles = [eLOG_TITLE.AI, eLOG_TITLE.TUTORIAL];

    string m_lastLog = "";

    /// <summary>If false, no more lines are added.</summary>
    public bool IsLogging { get; set; } = true;

    public void Enable()
    {
        Log.Written += HandleLog;
        foreach (eLOG_TITLE title in Titles) LogManager.Instance.AddLogMessageReceived(title, HandleTitle);
    }

    public void Disable()
    {
        Log.Written -= HandleLog;
        foreach (eLOG_TITLE title in Titles) LogManager.Instance.RemoveLogMessageReceived(title, HandleTitle);
    }

    void HandleTitle(string text) => HandleLog(LogLevel.Info, text);

    /// <summary>Lines can come from any thread. A repeated error is shown once.</summary>
    void HandleLog(LogLevel level, string text)
    {
        if (!IsLogging) return;
        Console.Error.WriteLine(text);
        lock (this)
        {
            if (level == LogLevel.Error && text == m_lastLog) return;
            m_lastLog = text;
            eLOG_TYPE type = level switch
            {
                LogLevel.Info => eLOG_TYPE.LOG_NORMAL,
                LogLevel.Warning when text.StartsWith(LogManager.ulmarErrorTag, StringComparison.Ordinal) => eLOG_TYPE.LOG_ULMAR_ERROR,
                LogLevel.Warning => eLOG_TYPE.LOG_WARNING,
                _ => eLOG_TYPE.LOG_ERROR,
            };
            LogManager.Instance.AddString(type, $"[{Clock.Now.ToString("T", CultureInfo.InvariantCulture)}] {text}");
            Version++;
        }
    }

    /// <summary>Changes with every line.</summary>
    public int Version { get; private set; }

    public void Clear()
    {
        lock (this)
        {
            LogManager.Instance.Clear();
            Version++;
        }
    }

    public List<DebugLogItem> GetLines()
    {
        lock (this) return [.. LogManager.Instance.GetAllLogList()];
    }
}
