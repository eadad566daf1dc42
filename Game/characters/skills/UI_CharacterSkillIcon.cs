namespace Plumefrolic;

/// <summary>A skill in the tree, with the golfer's progress and whether it can be improved.</summary>
public sealed class UI_CharacterSkillIcon : Component
{
    public Image m_Icon;
    public Q4Text m_Level;
    public SceneObject m_Lock;
    public SceneObject m_LockSign;
    public SceneObject m_Clear;
    public SceneObject m_Selected;
    public SceneObject m_CanLearn;

    /// <summary>The line from the skill that unlocks this one. It lights up when that skill is complete.</summary>
    public SceneObject m_Line;
    public SceneObject m_LineOn;

    /// <summary>The ring around the selected skill. It is animated when the golfer has just learned it.</summary>
    public ClipPlayer m_UpgradeAnimation;

    static readonly Color InactiveColor = Color.Parse("6FA3C4");

    Action<CharacterSkillData>? clickedCallback;
    int level;

    public CharacterSkillData Skill { get; private set; }

    public void Init(eCHAR_TYPE golfer, CharacterSkillData shownSkill, bool isSelected, Action<CharacterSkillData> onClick)
    {
        CharacterSkillManager skills = Skills;
        int levelBefore = Skill == shownSkill ? level : int.MaxValue;
        (Skill, clickedCallback, Object.Name) = (shownSkill, onClick, $"Skill{shownSkill.group_idx}");
        level = Golfers.GetSkillLevel(golfer, shownSkill.group_idx);
        UIIngameAbilitySlot.ShowIcon(shownSkill, m_Icon);
        m_Level.text = $"{level}/{shownSkill.maxSkill}";
        bool isLocked = level == 0 && skills.IsLocked(golfer, shownSkill);
        (m_Lock.Active, m_LockSign.Active, m_Icon.Color) = (isLocked, isLocked, isLocked ? InactiveColor : Color.White);
        m_Clear.Active = level == shownSkill.maxSkill;
        m_Selected.Active = isSelected;
        m_CanLearn.Active = shownSkill.PointKind != eCHAR_POINT.NATURE && skills.CanLearn(golfer, shownSkill);
        m_Line.Active = skills.HasPrerequisite(golfer, shownSkill);
        m_LineOn.Active = !skills.HasUnmetPrerequisite(golfer, shownSkill);
        if (level > levelBefore) m_UpgradeAnimation.Play("BADGE_OPEN");
    }

    public void OnClickSkill() => clickedCallback?.Invoke(Skill);

    public void ShowCursor(bool isVisible) => m_Selected.Active = isVisible;
}
