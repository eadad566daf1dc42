using System.Text.RegularExpressions;

namespace Plumefrolic;

/// <summary>The log in the testers' window: kinds can be hidden, and lines searched for by a pattern.</summary>
public sealed class DebugConsoleMgr : Component
{
    static readonly Color Yellow = new(1f, 0.92156863f, 0.015686275f), Red = new(1f, 0.45f, 0.4f);

    /// <summary>Holds the lines; the first one is the pattern.</summary>
    public SceneObject m_Lines;
    public Q4InputField m_inputField;
    public Q4Text m_TxtLogCounter;
    public Q4Toggle m_BtnNormalLog;
    public Q4Toggle m_BtnWarningLog;
    public Q4Toggle m_BtnErrorLog;

    (int Version, string Search, bool Normal, bool Warning, bool Error) shown = (-1, "", true, true, true);

    public void ClearLog() => DebugHook.Instance.Clear();

    protected override void OnFrame()
    {
        var wanted = (DebugHook.Instance.Version, m_inputField.Content, m_BtnNormalLog.IsOn, m_BtnWarningLog.IsOn, m_BtnErrorLog.IsOn);
        if (wanted == shown) return;
        shown = wanted;
        List<DebugLogItem> all = DebugHook.Instance.Lines(), lines = all.FindAll(IsShown);
        lines.Reverse(); // the newest is always in sight
        m_TxtLogCounter.text = $"{lines.Count}/{all.Count}";
        List<Q4Text> rows = UIUtil.ResizeChildren<Q4Text>(m_Lines.Transform, lines.Count);
        for (int i = 0; i < lines.Count; i++) (rows[i].text, rows[i].Color) = (lines[i].m_strlogText, ColorOf(lines[i].m_logtype));
    }

    bool IsShown(DebugLogItem line) => line.m_logtype switch
    {
        eLOG_TYPE.LOG_NORMAL => shown.Normal,
        eLOG_TYPE.LOG_WARNING => shown.Warning,
        eLOG_TYPE.LOG_ERROR => shown.Error,
        _ => true,
    } && Matches(line.m_strlogText);

    /// <summary>Half a pattern matches nothing.</summary>
    bool Matches(string line)
    {
        try
        {
            return shown.Search == "" || Regex.IsMatch(line, shown.Search, RegexOptions.IgnoreCase);
        }
        catch (ArgumentException)
        {
            return false;
        }
    }

    static Color ColorOf(eLOG_TYPE type) => type switch
    {
        eLOG_TYPE.LOG_NORMAL => Color.White,
        eLOG_TYPE.LOG_WARNING => Yellow,
        _ => Red,
    };
}
