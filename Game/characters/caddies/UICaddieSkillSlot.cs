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

    /// <param name="place">0 for the caddie's own trick.</param>
    public void Show(CCaddie caddie, CADDIE_INFO owned, int place)
    {
        Object.Active = place <= caddie.GetSkillSlotCount();
        if (!Object.Active) return;
        CaddieSkillSlot slot = CaddieSkillSlot.Of(caddie, owned, place);
        m_Known.Active = slot.Ability is not null;
        m_Open.Active = slot.IsOpen;
        m_Locked.Active = slot.Ability is null && !slot.IsOpen;
        m_UnlockLevel.text = CTextData.GetTextFormat("GOLFER_LEVEL", slot.NeedLevel);
        if (slot.Ability is not { } known) return;
        UIIngameAbilitySlot.ShowIcon(known, m_Icon);
        m_Name.text = known.GetNameStr();
    }
}
