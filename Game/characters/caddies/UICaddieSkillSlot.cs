namespace Plumefrolic;

/// <summary>A caddie's trick, or an empty slot for one.</summary>
public sealed class UICaddieSkillSlot : Component
{
    public SceneObject m_Known;
    public Image m_Icon;
    public Q4Text m_Name;
    public SceneObject m_Open;
    public SceneObject m_Locked;
    public Q4Text m_UnlockLevel;

    /// <param name="slotIndex">0 for the caddie's own trick.</param>
    public void Show(CCaddie caddie, CADDIE_INFO ownedCaddie, int slotIndex)
    {
        Object.Active = slotIndex <= caddie.GetSkillSlotCount();
        if (!Object.Active) return;
        CaddieSkillSlot slot = CaddieSkillSlot.Create(caddie, ownedCaddie, slotIndex);
        m_Known.Active = slot.Ability is not null;
        m_Open.Active = slot.IsOpen;
        m_Locked.Active = slot.Ability is null && !slot.IsOpen;
        m_UnlockLevel.text = CTextData.GetTextFormat("GOLFER_LEVEL", slot.RequiredLevel);
        if (slot.Ability is not { } skill) return;
        UIIngameAbilitySlot.ShowIcon(skill, m_Icon);
        m_Name.text = skill.GetNameStr();
    }
}
