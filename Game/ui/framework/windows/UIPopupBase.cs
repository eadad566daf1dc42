namespace Plumefrolic;

/// <summary>A window above the menus.</summary>
public abstract class UIPopupBase : UIWindowBase
{
    public string m_OpenSound = "SE_UI_PopUp01";

    protected bool enableBackgroundClose = true;

    /// <summary>Whether a touch beside the popup closes it.</summary>
    public bool EnableBackgroundClose { get => enableBackgroundClose; set => enableBackgroundClose = value; }

    public UIBackgroundAlphaControl? BackgroundAlphaControl { get; private set; }

    /// <summary>Whether it knows what it is about. Until then it is unseen, and no time passes for one that closes by itself.</summary>
    public bool IsEntered { get; internal set; }

    /// <summary>Asked before the back key closes the popup.</summary>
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
        if (AnimationPlayer is null) MovePanel();
        base.OnEnterAnimation(metadata);
    }

    /// <summary>Where a veil belongs to the popup, only the panel above it springs up. Nobody has to wait for that.</summary>
    void MovePanel()
    {
        foreach (Transform part in Transform.Children)
            part.Object.Get<AnimationStatePlayer>()?.PlayAnimation(AnimationStatePlayer.ePlayState.OPEN);
    }

    public override void OnEnterAnimationFinishCallback(Metadata? metadata)
    {
        base.OnEnterAnimationFinishCallback(metadata);
        if (WindowType != EnumUIWindowType.instantPopup) UIWindowManager.Instance?.OpenPopupCallback?.Invoke(Object.Name);
    }
}
