namespace Plumefrolic;

/// <summary>The effect of a skill now and at its next level, and the button for learning that.</summary>
public sealed class UI_CharacterSkillDetail : Component
{
    public SceneObject m_skillEmpty;
    public Q4Text m_skillEmptyDesc;
    public SceneObject m_skillDetailRoot;
    public Image m_Icon;
    public Q4Text m_Title;
    public Q4Text m_Level;
    public Q4Text m_skillInfoCurrent;
    public Q4Text m_skillInfoNext;

    /// <summary>The reason why the golfer can't learn the next level.</summary>
    public Q4Text m_NoInfo;
    public Q4Button m_skillUpgradeButton;
    public Q4Text m_Price;
    public Color m_Enough;
    public Color m_Short;

    eCHAR_TYPE golfer;
    CharacterSkillData? skill;

    public void Show(eCHAR_TYPE shownGolfer, CharacterSkillData? shownSkill)
    {
        (golfer, skill) = (shownGolfer, shownSkill);
        m_skillEmpty.Active = shownSkill is null;
        m_skillDetailRoot.Active = shownSkill is not null;
        if (shownSkill is not null) ShowSkill(shownSkill);
        else if (Skills.GetCharacterData(shownGolfer) is { } characterData)
            m_skillEmptyDesc.text = $"{CTextData.GetText(characterData.stat_textKey)}\n{CTextData.GetText(characterData.control_textKey)}";
    }

    void ShowSkill(CharacterSkillData shownSkill)
    {
        int level = Golfers.GetSkillLevel(golfer, shownSkill.group_idx);
        UIIngameAbilitySlot.ShowIcon(shownSkill, m_Icon);
        m_Title.text = shownSkill.GetNameStr();
        m_Level.text = CTextData.GetTextFormat("GOLFER_SKILL_LEVEL_OF", level, shownSkill.maxSkill);
        m_skillInfoCurrent.text = Describe(level);
        m_skillInfoNext.text = Describe(level + 1);
        m_NoInfo.text = GetBlockReason(shownSkill, level);
        m_skillUpgradeButton.Object.Active = level < shownSkill.maxSkill && shownSkill.PointKind != eCHAR_POINT.NATURE;
        m_skillUpgradeButton.Interactable = Skills.CanLearn(golfer, shownSkill);
        m_Price.text = $"{shownSkill.Price}";
        m_Price.KeepsColorWhenDisabled = !CharacterSkillManager.CanPay(golfer, shownSkill);
        m_Price.Color = m_Price.KeepsColorWhenDisabled ? m_Short : m_Enough;
    }

    string Describe(int level) => Skills.GetCharacterSkillData(skill!.group_idx, level)?.GetDescStr() ?? "-";

    string GetBlockReason(CharacterSkillData shownSkill, int level)
    {
        if (level == shownSkill.maxSkill) return CTextData.GetText("GOLFER_SKILL_DONE");
        if (Golfers.GetHaveCharacterSlot(golfer)?.level < Skills.GetLevelLock(golfer, shownSkill))
            return CTextData.GetTextFormat("GOLFER_SKILL_LEVEL", Skills.GetLevelLock(golfer, shownSkill));
        return Skills.HasUnmetPrerequisite(golfer, shownSkill) ? CTextData.GetText("GOLFER_SKILL_PRIOR")
            : CharacterSkillManager.CanPay(golfer, shownSkill) ? "" : GetNextPointsText(golfer, shownSkill.PointKind);
    }

    /// <summary>Tells at which level the golfer gets the next points of a kind, because not every level gives some.</summary>
    public static string GetNextPointsText(eCHAR_TYPE golfer, eCHAR_POINT kind) =>
        CCharacterLevelData.Instance.GetNextLevelWithPoints(Golfers.GetHaveCharacterSlot(golfer)?.level ?? 1, kind) is > 0 and var next
            ? CTextData.GetTextFormat("GOLFER_SKILL_POOR", next) : CTextData.GetText("GOLFER_SKILL_SPENT");

    public void OnClickLearn() =>
        Network.GAME_REQ_CHAR_SKILL_UPGRADE(golfer, skill!.group_idx, skill.idx, skill.PointKind).Await();
}
