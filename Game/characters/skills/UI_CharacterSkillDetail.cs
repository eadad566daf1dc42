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

    public void Show(eCHAR_TYPE learner, CharacterSkillData? shown)
    {
        (golfer, skill) = (learner, shown);
        m_skillEmpty.Active = shown is null;
        m_skillDetailRoot.Active = shown is not null;
        if (shown is not null) ShowSkill(shown);
        else if (Skills.GetCharacterData(learner) is { } manner)
            m_skillEmptyDesc.text = $"{CTextData.GetText(manner.stat_textKey)}\n{CTextData.GetText(manner.control_textKey)}";
    }

    void ShowSkill(CharacterSkillData shown)
    {
        int level = Golfers.GetSkillLevel(golfer, shown.group_idx);
        UIIngameAbilitySlot.ShowIcon(shown, m_Icon);
        m_Title.text = shown.GetNameStr();
        m_Level.text = CTextData.GetTextFormat("GOLFER_SKILL_LEVEL_OF", level, shown.maxSkill);
        m_skillInfoCurrent.text = Describe(level);
        m_skillInfoNext.text = Describe(level + 1);
        m_NoInfo.text = GetBlockReason(shown, level);
        m_skillUpgradeButton.Object.Active = level < shown.maxSkill && shown.PointKind != eCHAR_POINT.NATURE;
        m_skillUpgradeButton.Interactable = Skills.CanLearn(golfer, shown);
        m_Price.text = $"{shown.Price}";
        m_Price.SaysWhy = !CharacterSkillManager.CanPay(golfer, shown);
        m_Price.Color = m_Price.SaysWhy ? m_Short : m_Enough;
    }

    string Describe(int level) => Skills.GetCharacterSkillData(skill!.group_idx, level)?.GetDescStr() ?? "-";

    string GetBlockReason(CharacterSkillData shown, int level)
    {
        if (level == shown.maxSkill) return CTextData.GetText("GOLFER_SKILL_DONE");
        if (Golfers.GetHaveCharacterSlot(golfer)?.level < Skills.GetLevelLock(golfer, shown))
            return CTextData.GetTextFormat("GOLFER_SKILL_LEVEL", Skills.GetLevelLock(golfer, shown));
        return Skills.HasUnmetPrerequisite(golfer, shown) ? CTextData.GetText("GOLFER_SKILL_PRIOR")
            : CharacterSkillManager.CanPay(golfer, shown) ? "" : GetNextPointsText(golfer, shown.PointKind);
    }

    /// <summary>Tells at which level the golfer gets the next points of a kind, because not every level gives some.</summary>
    public static string GetNextPointsText(eCHAR_TYPE golfer, eCHAR_POINT kind) =>
        CCharacterLevelData.Instance.GetNextLevelWithPoints(Golfers.GetHaveCharacterSlot(golfer)?.level ?? 1, kind) is > 0 and var next
            ? CTextData.GetTextFormat("GOLFER_SKILL_POOR", next) : CTextData.GetText("GOLFER_SKILL_SPENT");

    public void OnClickLearn() =>
        Network.GAME_REQ_CHAR_SKILL_UPGRADE(golfer, skill!.group_idx, skill.idx, skill.PointKind).Await();
}
