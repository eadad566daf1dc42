namespace Plumefrolic;

/// <summary>A window above the menus.</summary>
public abstract class UIPopupBase : UIWindowBase
{
    public string m_OpenSound = "SE_UI_PopUp01";

    protected bool enableBackgroundClose = true;

    /// <summary>Whether a touch outside the popup closes it.</summary>
    public bool EnableBackgroundClose { get => enableBackgroundClose; set => enableBackgroundClose = value; }

    public UIBackgroundAlphaControl? BackgroundAlphaControl { get; private set; }

    /// <summary>Whether the popup has received its parameters. Until then it is invisible, and its time to close doesn't run.</summary>
    public bool IsEntered { get; internal set; }

    /// <summary>Called before the back key closes the popup. Returns false if it must stay open.</summary>
    public virtual bool TouchBackButtonClose() => true;

    protected override void OnCreated()
    {
        WindowType = EnumUIWindowType.menuPopup;
        BackgroundAlphaControl = Object.Get<UIBackgroundAlphaControl>();
        base.OnCreated();
    }

    public override void OnEnter(Metadata? metadata)
    {
        SoundManager.Instance?.PlayGameSE(m_OpenSound, 1f);
        base.OnEnter(metadata);
    }

    public override void OnEnterAnimation(Metadata? metadata)
    {
        if (AnimationPlayer is null) PlayPanelAnimations();
        base.OnEnterAnimation(metadata);
    }

    /// <summary>Plays the opening animation of the popup's panels, without its background. Nothing waits for the end.</summary>
    void PlayPanelAnimations()
    {
        foreach (Transform element in Transform.Children)
            element.Object.Get<AnimationStatePlayer>()?.PlayAnimation(AnimationStatePlayer.ePlayState.OPEN);
    }

    public override void OnEnterAnimationFinishCallback(Metadata? metadata)
    {
        base.OnEnterAnimationFinishCallback(metadata);
        if (WindowType != EnumUIWindowType.instantPopup) UIWindowManager.Instance?.OpenPopupCallback?.Invoke(Object.Name);
    }
}
