namespace Plumefrolic;

/// <summary>Shows testers the newest lines of the log over the game, while their window is closed.</summary>
public sealed class LogPrinter : Component
{
    const int MAX_LOGPRINTLIMIT = 10;

    static eLOG_TYPE m_kCurLogType = eLOG_TYPE.LOG_ALL;

    public Q4Text m_Print;

    (int Version, eLOG_TYPE Type) shownState;

    [CheatMenu("Cheat/Log/Print", Help = "A name of eLOG_TYPE; the key P shows and hides the lines")]
    static void SetLogType(string type)
    {
        m_kCurLogType = Enum.Parse<eLOG_TYPE>(type, ignoreCase: true);
        Cheat.Show(nameof(LogPrinter));
    }

    protected override void OnEnabled() => shownState.Version = -1;

    protected override void OnFrame()
    {
        if (shownState == (DebugHook.Instance.Version, m_kCurLogType)) return;
        shownState = (DebugHook.Instance.Version, m_kCurLogType);
        m_Print.text = string.Join('\n', DebugHook.Instance.GetLines()
            .Where(static line => m_kCurLogType == eLOG_TYPE.LOG_ALL || line.m_logtype == m_kCurLogType)
            .TakeLast(MAX_LOGPRINTLIMIT).Reverse().Select(static line => line.m_strlogText.Split('\n')[0]));
    }
}
