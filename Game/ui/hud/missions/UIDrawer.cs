using static Q4.AnimationStatePlayer;

namespace Plumefrolic;

/// <summary>A panel of the HUD whose header is always visible, and whose content players can open and close.</summary>
public abstract class UIDrawer : UIGameBase
{
    public SceneObject m_panelOpenIcon;
    public SceneObject m_panelCloseIcon;
    public AnimationStatePlayer m_Body;

    /// <summary>The running animation of the content.</summary>
    ClipState? animationClip;

    protected bool isShowPanel { get; private set; }

    /// <param name="isSkip">Whether to skip the animation.</param>
    /// <param name="finishAction">Called at the end of the animation.</param>
    public void ShowPanel(bool isShow, bool isSkip, bool playSE, Action? finishAction)
    {
        isShowPanel = isShow;
        (m_panelOpenIcon.Active, m_panelCloseIcon.Active) = (!isShow, isShow);
        if (playSE) SoundManager.Instance?.PlayGameSE(isShow ? "SE_UI_side_menu01" : "SE_UI_side_menu02", 1f);
        if (isShow) m_Body.Object.Active = true;
        animationClip = m_Body.PlayAnimation(isShow ? ePlayState.OPEN : ePlayState.CLOSE, isSkip,
            finishCallback: isSkip ? null : EndAnimation);
        if (animationClip is null || isSkip) EndAnimation();

        void EndAnimation()
        {
            animationClip = null;
            m_Body.Object.Active = isShowPanel;
            finishAction?.Invoke();
        }
    }

    public void CloseEnd(Action? finishAction) => ShowPanel(isShow: false, isSkip: true, playSE: false, finishAction);

    /// <summary>If the panel is hidden during an animation, jumps to its end.</summary>
    protected override void OnDisabled()
    {
        if (animationClip is not { } clip) return;
        animationClip = null;
        clip.Time = clip.Length;
        clip.ApplyPose();
        m_Body.Object.Active = isShowPanel;
    }

    public virtual void OnClickShowPanel() => ShowPanel(!isShowPanel, isSkip: false, playSE: true, finishAction: null);

    /// <summary>Shows an icon for each visible special rule.</summary>
    /// <param name="icon">The template of the icons.</param>
    protected static void ShowRules(SceneObject icon)
    {
        InGameSpecialRuleData[] visibleRules = [.. SpecialRules.CurrentSpecialRuleInfos.Where(static rule => rule.display)];
        List<UI_PlayQuestSpecialRuleIcon> icons = UIUtil.CreateGameObject<UI_PlayQuestSpecialRuleIcon>(icon, visibleRules.Length);
        icon.Transform.Parent!.Object.Active = visibleRules.Length > 0;
        for (int i = 0; i < icons.Count; i++) icons[i].SetData(visibleRules[i]);
    }
}
