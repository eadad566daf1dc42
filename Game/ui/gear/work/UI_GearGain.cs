namespace Plumefrolic;

/// <summary>A stat before and after.</summary>
public sealed class UI_GearGain : Component
{
    public Q4Text m_Before;
    public Q4Text m_After;
    public Q4Text m_Change;
    public Color m_Better;
    public Color m_Worse;

    public void Show(int before, int after)
    {
        m_Before.text = GearWords.Points(before);
        m_After.text = GearWords.Points(after);
        m_Change.text = GearWords.Change(after - before);
        m_Change.Color = after < before ? m_Worse : m_Better;
    }
}
