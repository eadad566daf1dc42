using static Q4.AnimationStatePlayer;

namespace Plumefrolic;

/// <summary>A panel of the HUD whose header is always visible, and whose content players can open and close.</summary>
public abstract class UIDrawer : UIGameBase
{
    public SceneObject m_panelOpenIcon;
    public SceneObject m_panelCloseIcon;
    public AnimationStatePlayer m_Body;

    /// <summary>The running animation of the content.</summary>
    ClipState? movement;

    protected bool isShowPanel { get; private set; }

    /// <param name="isSkip">Whether to skip the animation.</param>
    /// <param name="finishAction">Called at the end of the animation.</param>
    public void ShowPanel(bool isShow, bool isSkip, bool playSE, Action? finishAction)
    {
        isShowPanel = isShow;
        (m_panelOpenIcon.Active, m_panelCloseIcon.Active) = (!isShow, isShow);
        if (playSE) SoundManager.Instance?.PlayGameSE(isShow ? "SE_UI_side_menu01" : "SE_UI_side_menu02", 1f);
        if (isShow) m_Body.Object.Active = true;
        movement = m_Body.PlayAnimation(isShow ? ePlayState.OPEN : ePlayState.CLOSE, isSkip, finishCallback: isSkip ? null : Rest);
        if (movement is null || isSkip) Rest();

        void Rest()
        {
            movement = null;
            m_Body.Object.Active = isShowPanel;
            finishAction?.Invoke();
        }
    }

    public void CloseEnd(Action? finishAction) => ShowPanel(isShow: false, isSkip: true, playSE: false, finishAction);

    /// <summary>If the panel is hidden during an animation, jumps to its end.</summary>
    protected override void OnDisabled()
    {
        if (movement is not { } unfinished) return;
        movement = null;
        unfinished.Time = unfinished.Length;
        unfinished.Pose();
        m_Body.Object.Active = isShowPanel;
    }

    public virtual void OnClickShowPanel() => ShowPanel(!isShowPanel, isSkip: false, playSE: true, finishAction: null);

    /// <summary>Shows an icon for each visible special rule.</summary>
    /// <param name="icon">The template of the icons.</param>
    protected static void ShowRules(SceneObject icon)
    {
        InGameSpecialRuleData[] shown = [.. SpecialRules.CurrentSpecialRuleInfos.Where(static rule => rule.display)];
        List<UI_PlayQuestSpecialRuleIcon> icons = UIUtil.CreateGameObject<UI_PlayQuestSpecialRuleIcon>(icon, shown.Length);
        icon.Transform.Parent!.Object.Active = shown.Length > 0;
        for (int i = 0; i < icons.Count; i++) icons[i].SetData(shown[i]);
    }
}
