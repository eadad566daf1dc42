using System.Numerics;
using System.Text.RegularExpressions;

namespace Plumefrolic;

/// <summary>The log in the testers' window. Log levels can be hidden, and a regular expression finds matching lines.</summary>
public sealed class DebugConsoleMgr : Component
{
    static readonly Color Yellow = new(1f, 0.92156863f, 0.015686275f), Red = new(1f, 0.45f, 0.4f);

    /// <summary>Highlights the matches in a line.</summary>
    const string HighlightFormat = "<color=#ff66ffff>$0</color>";

    /// <summary>The gap between two lines.</summary>
    const float LineGap = 2f;

    /// <summary>Holds the lines; the first one is the template.</summary>
    public SceneObject m_Lines;
    public Q4ScrollRect m_srConsoleList;
    public Q4InputField m_inputField;
    public Q4Text m_TxtLogCounter;
    public Q4Toggle m_BtnNormalLog;
    public Q4Toggle m_BtnWarningLog;
    public Q4Toggle m_BtnErrorLog;
    public Q4Toggle m_BtnDebugActive;

    /// <summary>The matching lines from top to bottom, and the last one visited.</summary>
    readonly List<int> matchingLines = [];
    int currentMatch;

    /// <summary>The line to scroll to once the new lines have their height; negative for none.</summary>
    int targetLine = -1;

    /// <summary>The space that the window leaves for the lines.</summary>
    Vector2 viewSize;

    (int Version, string Search, bool Normal, bool Warning, bool Error) shownState = (-1, "", true, true, true);

    protected override void OnDisabled() => m_inputField.Content = "";

    public void ClearLog() => DebugHook.Instance.Clear();

    public void PreSearchResult() => Step(-1);

    public void NextSearchResult() => Step(1);

    void Step(int direction)
    {
        if (matchingLines.Count == 0) return;
        currentMatch = (currentMatch + direction + matchingLines.Count) % matchingLines.Count;
        ToItem(matchingLines[currentMatch]);
    }

    public void ToTopLine() => ToItem(0);

    public void ToBottomLine() => ToItem(int.MaxValue);

    /// <summary>Centres the line if possible. Long lines are higher than others.</summary>
    void ToItem(int line)
    {
        Transform lines = m_Lines.Transform;
        line = Math.Min(line, lines.ChildCount - 1);
        float lineOffset = 0f;
        for (int i = 0; i < line; i++) lineOffset += ((UIRect)lines.Child(i)).Size.Y + LineGap;
        m_srConsoleList.Offset =
            m_srConsoleList.Offset with { Y = Math.Clamp(lineOffset - m_srConsoleList.Rect.Size.Y / 2f, 0f, m_srConsoleList.Range.Y) };
    }

    protected override void OnFrame()
    {
        DebugHook.Instance.IsLogging = m_BtnDebugActive.IsOn;
        if (targetLine >= 0) ToItem(targetLine);
        targetLine = -1;
        FitWindow();
        var state = (DebugHook.Instance.Version, m_inputField.Content, m_BtnNormalLog.IsOn, m_BtnWarningLog.IsOn, m_BtnErrorLog.IsOn);
        if (state == shownState) return;
        bool isNewSearch = state.Content != shownState.Search, isAtEnd = m_srConsoleList.Offset.Y >= m_srConsoleList.Range.Y * 0.95f;
        shownState = state;
        List<DebugLogItem> allLines = DebugHook.Instance.GetLines(), lines = allLines.FindAll(IsLevelVisible);
        m_TxtLogCounter.text = $"{allLines.Count}/{LogManager.MAX_LOGLIMIT}";
        foreach (Q4Toggle toggle in (ReadOnlySpan<Q4Toggle>)[m_BtnNormalLog, m_BtnWarningLog, m_BtnErrorLog])
            toggle.Interactable = shownState.Search == "";
        List<Q4Text> rows = UIUtil.ResizeChildren<Q4Text>(m_Lines.Transform, lines.Count);
        matchingLines.Clear();
        for (int i = 0; i < lines.Count; i++)
        {
            bool isMatch = shownState.Search != "" && Matches(lines[i].m_strlogText);
            if (isMatch) matchingLines.Add(i);
            string line = lines[i].m_strlogText;
            (rows[i].text, rows[i].Color) =
                (isMatch ? Regex.Replace(line, shownState.Search, HighlightFormat, RegexOptions.IgnoreCase) : line,
                    GetColor(lines[i].m_logtype));
        }
        currentMatch = isNewSearch ? 0 : Math.Clamp(currentMatch, 0, Math.Max(matchingLines.Count - 1, 0));
        if (isNewSearch && matchingLines.Count > 0) targetLine = matchingLines[0];
        else if (isAtEnd && shownState.Search == "") targetLine = lines.Count - 1; // keep following the newest line
    }

    /// <summary>Fits the lines to the window's width and scrolls to the newest.</summary>
    void FitWindow()
    {
        if (m_srConsoleList.Rect.Size == viewSize) return;
        (viewSize, targetLine) = (m_srConsoleList.Rect.Size, int.MaxValue);
        m_Lines.Rect.SetWidth(viewSize.X);
    }

    bool IsLevelVisible(DebugLogItem line) => line.m_logtype switch
    {
        eLOG_TYPE.LOG_NORMAL => shownState.Normal,
        eLOG_TYPE.LOG_WARNING => shownState.Warning,
        eLOG_TYPE.LOG_ERROR => shownState.Error,
        _ => true,
    };

    /// <summary>An incomplete regular expression matches nothing.</summary>
    bool Matches(string line)
    {
        try
        {
            return Regex.IsMatch(line, shownState.Search, RegexOptions.IgnoreCase);
        }
        catch (ArgumentException)
        {
            return false;
        }
    }

    static Color GetColor(eLOG_TYPE type) => type switch
    {
        eLOG_TYPE.LOG_NORMAL => Color.White,
        eLOG_TYPE.LOG_WARNING => Yellow,
        _ => Red,
    };
}
