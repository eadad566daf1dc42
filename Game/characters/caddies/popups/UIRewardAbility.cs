namespace Plumefrolic;

/// <summary>An ability as a reward.</summary>
public sealed class UIRewardAbility : Component
{
    public Image m_Icon;
    public Q4Text m_Name;
    public Q4Text m_Desc;

    public void Show(AbilityData ability)
    {
        UIIngameAbilitySlot.ShowIcon(ability, m_Icon);
        m_Name.text = ability.GetNameStr();
        m_Desc.text = ability.GetDescStr();
    }
}
