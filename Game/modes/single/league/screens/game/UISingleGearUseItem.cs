namespace Plumefrolic;

/// <summary>A piece of gear to choose for the round: the lent one or the golfer's own.</summary>
public sealed class UISingleGearUseItem : Component
{
    public Image m_ItemImage;
    public UISingleGearStat[] m_Stats;
    public SceneObject m_Select;

    Action<UISingleGearUseItem> onChosen;

    /// <param name="highestStat">The highest stat of both, so that their bars can be compared.</param>
    public void SetData(string picture, int[] stats, int highestStat, Action<UISingleGearUseItem> onChosen)
    {
        this.onChosen = onChosen;
        UIUtil.ShowPicture(picture, m_ItemImage);
        for (int i = 0; i < m_Stats.Length; i++)
        {
            m_Stats[i].m_Now.Value = m_Stats[i].m_After.Value = stats[i] / MathF.Max(highestStat, 1f);
            (m_Stats[i].m_Number.text, m_Stats[i].m_Gain.text) = ($"{stats[i] / CharacterStats.Point}", "");
        }
    }

    public void SetSelect(bool isOn) => m_Select.Active = isOn;

    public void OnTouch() => onChosen(this);
}
