namespace Plumefrolic;

/// <summary>Shows a hole of the round's course.</summary>
public sealed class UISingleHoleButton : Component
{
    public Q4Text m_Number;
    public SceneObject m_Chosen;

    Action<int> onTouched;
    int index;

    /// <param name="hole">Its place in the round, from 0.</param>
    /// <param name="number">What it is called on its course.</param>
    public void SetUI(int hole, int number, Action<int> onTouched)
    {
        (index, this.onTouched) = (hole, onTouched);
        m_Number.text = $"{number}";
    }

    public void SetSelect(bool isOn)
    {
        m_Chosen.Active = isOn;
        m_Number.Color = isOn ? LeagueColors.Ink : Color.White;
    }

    public void OnTouch() => onTouched(index);
}
