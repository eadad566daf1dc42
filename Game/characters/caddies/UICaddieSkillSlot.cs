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
        CaddieSkillSlot trick = CaddieSkillSlot.Of(caddie, owned, place);
        m_Known.Active = trick.Ability is not null;
        m_Open.Active = trick.IsOpen;
        m_Locked.Active = trick.Ability is null && !trick.IsOpen;
        m_UnlockLevel.text = CTextData.GetTextFormat("GOLFER_LEVEL", trick.NeedLevel);
        if (trick.Ability is not { } known) return;
        UIIngameAbilitySlot.ShowIcon(known, m_Icon);
        m_Name.text = known.GetNameStr();
    }
}
