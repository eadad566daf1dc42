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

    Action<CharacterSkillData>? clicked;
    int level;

    public CharacterSkillData Skill { get; private set; }

    public void Init(eCHAR_TYPE golfer, CharacterSkillData shown, bool isSelected, Action<CharacterSkillData> onClick)
    {
        CharacterSkillManager skills = Skills;
        int before = Skill == shown ? level : int.MaxValue;
        (Skill, clicked, Object.Name) = (shown, onClick, $"Skill{shown.group_idx}");
        level = Golfers.GetSkillLevel(golfer, shown.group_idx);
        UIIngameAbilitySlot.ShowIcon(shown, m_Icon);
        m_Level.text = $"{level}/{shown.maxSkill}";
        bool isLocked = level == 0 && skills.IsLocked(golfer, shown);
        (m_Lock.Active, m_LockSign.Active, m_Icon.Color) = (isLocked, isLocked, isLocked ? InactiveColor : Color.White);
        m_Clear.Active = level == shown.maxSkill;
        m_Selected.Active = isSelected;
        m_CanLearn.Active = shown.PointKind != eCHAR_POINT.NATURE && skills.CanLearn(golfer, shown);
        m_Line.Active = skills.HasPrerequisite(golfer, shown);
        m_LineOn.Active = !skills.HasUnmetPrerequisite(golfer, shown);
        if (level > before) m_UpgradeAnimation.Play("BADGE_OPEN");
    }

    public void OnClickSkill() => clicked?.Invoke(Skill);

    public void ShowCursor(bool shown) => m_Selected.Active = shown;
}
