namespace Plumefrolic;

/// <summary>Shows a hole of the round's course.</summary>
public sealed class UISingleHoleButton : Component
{
    public Q4Text m_Number;
    public SceneObject m_Chosen;

    Action<int> show;
    int index;

    /// <param name="hole">Its place in the round, from 0.</param>
    /// <param name="number">What it is called on its course.</param>
    public void SetUI(int hole, int number, Action<int> show)
    {
        (index, this.show) = (hole, show);
        m_Number.text = $"{number}";
    }

    public void SetSelect(bool on)
    {
        m_Chosen.Active = on;
        m_Number.Color = on ? LeagueColors.Ink : Color.White;
    }

    public void OnTouch() => show(index);
}
