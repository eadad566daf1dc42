namespace Plumefrolic;

/// <summary>All texts of a scene so far, which can be read again.</summary>
public sealed class ScenarioLog : Component
{
    public Q4ScrollRect m_Scroll;
    public Q4Text m_Lines;

    readonly List<string> lines = [];

    public void Add(ScenarioPage page) => lines.Add(!StoryCast.IsCharacter(page.Speaker) ? page.Text
        : $"<color=#{UIUtil.ToColorString(StoryCast.GetPlateColor(page.Speaker))}>{StoryCast.GetName(page.Speaker)}</color>\n{page.Text}");

    /// <summary>Opens the log at the latest text.</summary>
    public void Open()
    {
        m_Lines.text = string.Join("\n\n", lines);
        m_Lines.Rect.SetHeight(m_Lines.PreferredHeight);
        Object.Active = true;
        m_Scroll.Offset = m_Scroll.Range;
    }

    public void Clear()
    {
        lines.Clear();
        Object.Active = false;
    }
}
