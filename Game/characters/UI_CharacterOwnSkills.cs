namespace Plumefrolic;

/// <summary>The skills that only this golfer has. They depend on the golfer's level.</summary>
public sealed class UI_CharacterOwnSkills : Component
{
    public UIRect m_LevelSkillParent;
    public Q4Text mSkillTitle;
    public Q4Text mSkillDesc;

    /// <summary>Opens the details of a skill that is a special shot.</summary>
    public SceneObject m_ShotInfo;

    eCHAR_TYPE golfer = eCHAR_TYPE.NONE;
    int chosenIndex;
    CSkill? shotSkill;

    public void Show(eCHAR_TYPE shownGolfer)
    {
        if (shownGolfer != golfer) (golfer, chosenIndex) = (shownGolfer, 0);
        CharacterSkillManager skills = Skills;
        List<CharacterSkillData> ownSkills =
            [.. skills.GetSkillsByCharGroup(skills.GetDefaultSkills(golfer).Select(static row => row.skillGroup))];
        List<UI_CharacterSkillSlot> slots = UIUtil.ResizeChildren<UI_CharacterSkillSlot>(m_LevelSkillParent, ownSkills.Count);
        for (int i = 0; i < ownSkills.Count; i++) slots[i].Init(golfer, ownSkills[i], i == chosenIndex, SelectSkill);
        if (ownSkills.Count == 0) return;
        CharacterSkillData skill = ownSkills[chosenIndex];
        int level = Golfers.GetSkillLevel(golfer, skill.group_idx), requiredLevel = skills.GetLevelLock(golfer, skill);
        shotSkill = skill.IsNormalSkillGetAbility ? CSkillData.Instance.GetSkill(skill.m_eGetSkill) : null;
        m_ShotInfo.Active = shotSkill is not null;
        mSkillTitle.text = skill.GetNameStr();
        mSkillDesc.text = $"{(skills.GetCharacterSkillData(skill.group_idx, Math.Max(level, 1)) ?? skill).GetDescStr()}\n"
            + CTextData.GetTextFormat(level > 0 ? "GOLFER_SKILL_OPENED"
                : Golfers.GetHaveCharacterSlot(golfer)?.level >= requiredLevel && skills.HasUnmetPrerequisite(golfer, skill)
                    ? "GOLFER_SKILL_BEFORE" : "GOLFER_SKILL_LEVEL", requiredLevel);
    }

    public void OnClickShotInfo() => Windows.ShowSkillInfo(shotSkill!);

    /// <summary>Selects a skill. If it can be unlocked, the same touch unlocks it.</summary>
    void SelectSkill(CharacterSkillData skill)
    {
        chosenIndex = Skills.GetDefaultSkills(golfer).ToList().FindIndex(row => row.skillGroup == skill.group_idx);
        if (Skills.CanLearn(golfer, skill))
            Network.GAME_REQ_CHAR_SKILL_UPGRADE(golfer, skill.group_idx, skill.idx, eCHAR_POINT.PASSIVE_SKILL).Await();
        Show(golfer);
    }
}
