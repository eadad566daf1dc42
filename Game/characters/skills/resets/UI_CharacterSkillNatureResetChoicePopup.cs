namespace Plumefrolic;

/// <summary>Selects the only nature skill of a golfer to reset, or the only one to keep.</summary>
public sealed class UI_CharacterSkillNatureResetChoicePopup : UIPopupBase
{
    public Q4Text m_Title;
    public UIRect m_Nature;
    public Q4Text m_Chosen;
    public Q4Text m_Points;

    /// <summary>The ticket that it takes.</summary>
    public Image m_TicketIcon;
    public Q4Text m_TicketName;
    public Q4Button applyButton;

    eCHAR_TYPE golfer;
    CharacterSkillReset skillResetData;
    CharacterSkillData? selectedSkill;

    bool KeepsSelectedSkill => skillResetData.skillResetSubType == eSKILL_RESET_TYPE_SUB.CHOICE_OUT;

    /// <param name="metadata">Contains the golfer as "characterIndex" and the price as "skillResetData".</param>
    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        golfer = metadata.Get("characterIndex", Golfers.m_leaderCharacter);
        skillResetData = metadata?.Get<CharacterSkillReset>("skillResetData") ?? new CharacterSkillReset();
        m_Title.TextKey = KeepsSelectedSkill ? "GOLFER_WHICH_STAYS" : "GOLFER_WHICH_GOES";
        UIUtil.ShowItemIcon(eITEM_TYPE.TICKET, skillResetData.costID, m_TicketIcon);
        m_TicketName.text = $"{CUtil.GetItemName(eITEM_TYPE.TICKET, skillResetData.costID)} x{skillResetData.costCount}";
        Show();
    }

    void Show()
    {
        List<CharacterSkillData> skills = [.. Skills.GetSkillsByCharGroup(
            Skills.GetNatureSkills(golfer).Select(static natureSkill => natureSkill.group_idx))];
        List<UI_CharacterSkillIcon> icons = UIUtil.ResizeChildren<UI_CharacterSkillIcon>(m_Nature, skills.Count);
        for (int i = 0; i < skills.Count; i++) icons[i].Init(golfer, skills[i], skills[i] == selectedSkill, OnClickSkillIcon);
        m_Chosen.text = selectedSkill?.GetNameStr() ?? "";
        m_Points.text = selectedSkill is null ? "" : CTextData.GetTextFormat("GOLFER_POINTS_BACK", ReturnedPoints);
        applyButton.Interactable = ReturnedPoints > 0;
    }

    /// <summary>The number of points that the player gets back; 0 if the selected skill was never learned.</summary>
    int ReturnedPoints =>
        selectedSkill is null || Golfers.GetUsedPoints(golfer, selectedSkill.group_idx) is not (> 0 and var skillPoints) ? 0
        : KeepsSelectedSkill ? Golfers.GetUsedPoints(golfer, eCHAR_POINT.NATURE) - skillPoints : skillPoints;

    void OnClickSkillIcon(CharacterSkillData skill)
    {
        selectedSkill = skill;
        Show();
    }

    public void OnClickReset() =>
        UIWindowManager.Instance?.ShowCharacterSkillResetConfirmPopup(golfer, skillResetData, ReturnedPoints, selectedSkill!.group_idx);
}
