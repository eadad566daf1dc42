namespace Plumefrolic;

/// <summary>One of a golfer's own skills in its profile.</summary>
public sealed class UI_CharacterSkillSlotProfile : Component
{
    public SceneObject m_Open;
    public Image m_Icon;

    public void Init(CharacterSkillData? skill, bool isOpen)
    {
        m_Open.Active = isOpen && skill is not null;
        if (skill is not null) UIIngameAbilitySlot.ShowIcon(skill, m_Icon);
    }
}
