namespace Plumefrolic;

/// <summary>The credits. The lines scroll up, and the window closes after the last one has left the screen.</summary>
public sealed class UI_StaffRole : UIPopupBase
{
    public Q4Text m_txtContents;

    /// <summary>Units per second.</summary>
    public float m_Speed = 50f;

    float scrollOffset;

    public override void OnEnter(Metadata? metadata)
    {
        scrollOffset = 0f;
        m_txtContents.text = string.Join('\n', BinaryParser.StartLoadData<StaffData>("CREDIT_TABLE_data").Select(static line => line.Text));
        base.OnEnter(metadata);
    }

    protected override void OnFrame()
    {
        if (!IsEntered) return;
        scrollOffset += m_Speed * Clock.Delta;
        m_txtContents.Rect.AnchoredPosition = m_txtContents.Rect.AnchoredPosition with { Y = scrollOffset };
        if (scrollOffset >= m_txtContents.Rect.Size.Y + Rect.Size.Y) OnClose();
    }
}
