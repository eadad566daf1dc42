namespace Plumefrolic;

/// <summary>A stat and its gain.</summary>
public sealed class UI_GearGain : Component
{
    public Q4Text m_Value;
    public Q4Text m_Change;
    public Color m_Better;
    public Color m_Worse;

    public void Show(int value, int previousValue)
    {
        Object.Active = true;
        m_Value.text = GearText.Points(value);
        m_Change.text = GearText.Change(value - previousValue);
        m_Change.Color = value < previousValue ? m_Worse : m_Better;
    }
}
