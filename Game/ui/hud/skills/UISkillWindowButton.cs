namespace Plumefrolic;

/// <summary>Selects a skill for the next shot, or deselects it.</summary>
public sealed class UISkillWindowButton : Component
{
    const float DisabledAlpha = 0.5f;

    public Q4Button m_sButton;
    [Optional] public Image? m_sSkillIcon;
    public Q4Text m_sSkillName;
    [Optional] public SceneObject? m_sChosen;

    SKILL m_eSkill = SKILL.NONE;
    UIGroup group;

    public SKILL Skill => m_eSkill;

    static UISkillInfo? Panel => Hud?.UiSkill;

    protected override void OnCreated() => group = Object.GetOrAdd<UIGroup>();

    protected override void OnStarted()
    {
        m_sButton.Clicked.Add(SkillButtonAction);
        Object.GetOrAdd<UIMiniTooltipLauncher>().tooltipUpdateText = () =>
            CSkillData.Instance.GetSkill(m_eSkill) is { } info ? CUtil.GetItemToolTipText(info.m_sSkillName, info.m_sSkillDescGuide) : "";
    }

    public void SetSkill(SKILL skill)
    {
        m_eSkill = skill;
        if (CSkillData.Instance.GetSkill(skill) is not { } info) return;
        m_sSkillName.TextKey = info.m_sSkillName;
        if (m_sSkillIcon is { } icon) UIUtil.ChangeSprite(PathData.IMAGE_INGAME_PATH, info.m_skillIcon, icon);
    }

    bool HasSkill => m_eSkill is not (SKILL.NONE or SKILL.COUNT);

    /// <summary>Shows a found skill. The slot is hidden if it is empty.</summary>
    /// <param name="isNew">Whether the skill flies in.</param>
    public void SetFoundSkill(SKILL skill, bool isNew)
    {
        if (skill == m_eSkill && !isNew) return;
        SetSkill(skill);
        UIFlight? flight = isNew && HasSkill ? UIWindowManager.Instance?.InGame?.GetGameUI<UIFlight>() : null;
        Object.Active = flight is null && HasSkill;
        flight?.Carry(m_sSkillIcon?.Sprite, from: null, Rect, "SE_Skill_take_02", () => Object.Active = HasSkill);
    }

    protected override void OnFrame()
    {
        if (CPlayerManager.CurPlayerInstance() is not { } golfer) return;
        bool isSuitable = golfer.IsSkillAbleTerrain(m_eSkill);
        m_sButton.Interactable = isSuitable && golfer.IsAllowInput && golfer.IsSkillAblePlayer(m_eSkill) && !Room.m_tMyPlayer.IsAutoPlaying;
        group.Alpha = isSuitable ? 1f : DisabledAlpha;
        m_sChosen?.Active = Panel?.IsChosen(this, golfer) == true;
    }

    public void SkillButtonAction()
    {
        if (CPlayerManager.CurPlayerInstance() is not { m_bMyPlayer: true, PlayerState: PLAYERSTATE.PS_AIM } golfer
            || Panel is not { } panel)
        {
            return;
        }
        (bool isChosen, bool isFound) = (panel.IsChosen(this, golfer),
            CSkillData.Instance.GetSkill(m_eSkill)?.m_eSkillType == SKILLTYPE.SPECIAL);
        if (isChosen && NearPin.IsSkillForced(m_eSkill)) return;
        if (golfer.IsSkillUse(m_eSkill)) golfer.CancelSkill(m_eSkill);
        if (golfer.IsSkillUse(m_eSkill)) // a special rule forces the skill
        {
            if (SpecialRules.GetSpecialRule(eSPECIAL_RULE_CATEGORY.ONLY_ACTIVITY) is { } rule)
                UIWindowManager.Instance?.ShowInstancePopupText(rule.Description);
            return;
        }
        if (!isChosen)
        {
            if (SkillLimits.GetRefusalKey(golfer, m_eSkill) is { } refusalKey)
            {
                UIWindowManager.Instance?.ShowInstancePopup(refusalKey);
                return;
            }
            if (isFound) panel.LastFoundSkillButton = this;
            golfer.SetSkill(m_eSkill, observeshot: false);
            Quests.CheckProgressUseSkill();
        }
        else
        {
            Quests.CheckProgressCancelSkill();
        }
        PlayerActions.Send(golfer.mVexaID, isFound ? PLAYERACTION.SPECIALSKILL : PLAYERACTION.NORMALSKILL,
            isChosen ? SKILL.NONE : m_eSkill);
        if (isFound) RoundCamera.CurrentCam?.SendAim(); // the skill affects the aim, and later watchers only receive the last one
    }
}
