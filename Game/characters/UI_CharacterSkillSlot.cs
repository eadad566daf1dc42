namespace Plumefrolic;

/// <summary>One of a golfer's own skills: open, ready to be opened, or locked until a level.</summary>
public sealed class UI_CharacterSkillSlot : Component
{
    public SceneObject m_Open;
    public Image iconImage;
    public Q4Text m_Name;
    public SceneObject iconImage_unlock_ready;
    public SceneObject lockObject;
    public Q4Text locklevelText;
    public SceneObject iconImage_select;

    /// <summary>Marks a skill that can be unlocked, above the selection frame.</summary>
    public SceneObject m_Waits;

    CharacterSkillData skill;
    Action<CharacterSkillData>? pickCallback;

    public void Init(eCHAR_TYPE golfer, CharacterSkillData shownSkill, bool isSelected, Action<CharacterSkillData> onPicked)
    {
        (skill, pickCallback, Object.Name) = (shownSkill, onPicked, $"Skill{shownSkill.group_idx}");
        bool isOpen = Golfers.GetSkillLevel(golfer, shownSkill.group_idx) > 0;
        bool isReady = !isOpen && Skills.CanLearn(golfer, shownSkill);
        m_Open.Active = isOpen;
        UIIngameAbilitySlot.ShowIcon(shownSkill, iconImage);
        m_Name.text = shownSkill.GetNameStr();
        iconImage_unlock_ready.Active = m_Waits.Active = isReady;
        lockObject.Active = !isOpen && !isReady;
        locklevelText.text = CTextData.GetTextFormat("GOLFER_LEVEL", Skills.GetLevelLock(golfer, shownSkill));
        iconImage_select.Active = isSelected;
    }

    public void OnClickBtn() => pickCallback?.Invoke(skill);
}
