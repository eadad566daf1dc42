namespace Plumefrolic;

/// <summary>One of these levels: how many pieces it takes, and whether it is the present one.</summary>
public sealed class UI_CostumeBookPopupItem : Component
{
    public Lettering m_Level;
    public Q4Text m_Ability;
    public Q4Text m_Count;
    public SceneObject m_Reached;

    public void InitUI(CostumeBookAbilityTable level, int count)
    {
        m_Level.Content = $"{level.grade}";
        m_Ability.text = level.GetGainStr();
        m_Count.text = $"{Math.Min(count, level.count)} / {level.count}";
        m_Reached.Active = CCostumeData.Instance.GetCostumeBookLevel(level.character) == level.grade;
    }
}
