namespace Plumefrolic;

/// <summary>Shows a hole of the round's course.</summary>
public sealed class UISingleHoleButton : Component
{
    public Q4Text m_Number;
    public SceneObject m_Chosen;

    Action<int> show;
    int index;

    /// <param name="hole">From 0.</param>
    public void SetUI(int hole, Action<int> show)
    {
        (index, this.show) = (hole, show);
        m_Number.text = $"{hole + 1}";
    }

    public void SetSelect(bool on)
    {
        m_Chosen.Active = on;
        m_Number.Color = on ? LeagueColors.Ink : Color.White;
    }

    public void OnTouch() => show(index);
}
