namespace Plumefrolic;

/// <summary>A trick that the caddie knows and its effect, or the condition for learning one.</summary>
public sealed class UICaddieSkillPopupSlot : Component
{
    public SceneObject m_Known;
    public Image m_NormalSkillIconImage;
    public SceneObject m_Open;
    public SceneObject m_Lock;
    public Q4Text m_Name;
    public Q4Text m_Desc;
    public SceneObject m_OwnMark;
    public SceneObject m_LevelMark;
    public Q4Text m_NormalLevelText;
    public Q4Button m_ActivateButton;

    eCADDIE_TYPE caddieType;
    int index;

    public void Init(CCaddie caddie, CADDIE_INFO info, int slotIndex)
    {
        (caddieType, index, m_ActivateButton.Object.Name) = (caddie.type, slotIndex, $"Learn{slotIndex}");
        CaddieSkillSlot slot = CaddieSkillSlot.Create(caddie, info, slotIndex);
        m_Known.Active = slot.Ability is not null;
        m_Open.Active = slot.IsOpen;
        m_Lock.Active = slot.Ability is null && !slot.IsOpen;
        m_OwnMark.Active = slotIndex == 0;
        m_LevelMark.Active = slotIndex > 0 && slot.Ability is { maxlevel: > 1 };
        m_ActivateButton.Interactable = true;
        if (slot.Ability is { } skill)
        {
            UIIngameAbilitySlot.ShowIcon(skill, m_NormalSkillIconImage);
            m_Name.text = skill.GetNameStr();
            m_Desc.text = skill.GetDescStr();
            m_NormalLevelText.text = CTextData.GetTextFormat("GOLFER_LEVEL", skill.lv);
            return;
        }
        m_Name.TextKey = slot.IsOpen ? "CADDIE_NEW_TRICK" : "CADDIE_LATER_TRICK";
        m_Desc.text = slot.IsOpen ? CTextData.GetTextFormat("CADDIE_HAS_ONE_IN_MIND", CTextData.GetText(caddie.name))
            : CTextData.GetTextFormat("GOLFER_SKILL_LEVEL", slot.RequiredLevel);
    }

    public void OnActivate() =>
        Network.GAME_REQ_CADDIE_SKILL_ACTIVATE(caddieType, index - 1)
            .AwaitWithButtonDisabled(m_ActivateButton, () => m_ActivateButton.Interactable = true);
}
