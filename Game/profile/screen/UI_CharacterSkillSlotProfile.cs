namespace Plumefrolic;

/// <summary>One of a golfer's own skills in its profile, with its description as a tooltip.</summary>
public sealed class UI_CharacterSkillSlotProfile : Component
{
    public SceneObject m_Open;
    public Image m_Icon;

    public void Init(CharacterSkillData skill, bool isOpen)
    {
        m_Open.Active = isOpen;
        UIIngameAbilitySlot.ShowIcon(skill, m_Icon);
        Object.GetOrAdd<UIMiniTooltipLauncher>().tooltipUpdateText = () => CUtil.GetItemToolTipText(skill.GetNameStr(), skill.GetDescStr());
    }
}
