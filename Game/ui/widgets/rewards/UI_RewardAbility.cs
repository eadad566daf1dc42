namespace Plumefrolic;

/// <summary>An ability as a reward, with its level if it has several.</summary>
public sealed class UI_RewardAbility : Component
{
    public Image m_IconImage;
    public Q4Text m_NameText;
    public Q4Text m_Desc;
    public SceneObject m_Level;
    public Q4Text m_LevelText;

    public void SetRewardAbility(AbilityData ability)
    {
        UIIngameAbilitySlot.ShowIcon(ability, m_IconImage);
        m_NameText.text = ability.GetNameStr();
        m_Desc.text = ability.GetDescStr();
        m_Level.Active = Items.GetAbilityMaxLevel(ability) > 1;
        m_LevelText.text = $"{ability.lv}";
    }
}
