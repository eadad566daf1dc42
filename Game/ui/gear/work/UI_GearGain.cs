namespace Plumefrolic;

/// <summary>A stat before and after.</summary>
public sealed class UI_GearGain : Component
{
    public Q4Text m_Before;
    public SceneObject m_Arrow;
    public Q4Text m_After;
    public Q4Text m_Change;
    public Color m_Better;
    public Color m_Worse;

    /// <param name="before">Null for a thing that is new.</param>
    public void Show(int? before, int after)
    {
        m_Arrow.Active = before is not null;
        m_Before.text = before is { } old ? GearWords.Points(old) : "";
        m_After.text = GearWords.Points(after);
        m_Change.text = GearWords.Change(after - (before ?? after));
        m_Change.Color = after < before ? m_Worse : m_Better;
    }
}
