namespace Plumefrolic;

/// <summary>A full-screen window, one of which is the current one.</summary>
public abstract class UIMenuBase : UIWindowBase
{
    [Optional] public Image? popupBackground;

    bool isInGameMenu;

    public Image? PopupBackgroundImage => popupBackground;

    public eMENU_MODE MenuMode { get; set; } = eMENU_MODE.DEFAULT;

    public eMENU_MODE PreviousMenuMode { get; set; } = eMENU_MODE.DEFAULT;

    /// <summary>Whether somebody may explain the menu.</summary>
    protected virtual bool HasGuides => !IsInGameMenu && !IsMain;

    /// <summary>Whether the lobby's stage can be seen in it. Nobody draws what something else covers.</summary>
    protected virtual bool ShowsStage => true;

    public bool IsOnEnterShowTopbar { get; set; } = true;

    /// <summary>
    /// What the menu must be told to open again where the player leaves it; null for one that always opens alike. A way back tells it.
    /// </summary>
    public virtual Metadata? Bookmark => null;

    /// <summary>A menu of the round has no top bar.</summary>
    public bool IsInGameMenu
    {
        get => isInGameMenu;
        set
        {
            isInGameMenu = value;
            if (value) IsOnEnterShowTopbar = false;
        }
    }

    protected override void OnCreated()
    {
        WindowType = EnumUIWindowType.menu;
        isHideWhenClosing = false;
        base.OnCreated();
    }

    public override void OnEnter(Metadata? metadata)
    {
        MenuMode = metadata.Get(RESERVED_WORD_MENU_MODE, eMENU_MODE.DEFAULT);
        PreviousMenuMode = metadata.Get(RESERVED_WORD_PREVIOUS_MENU_MODE, eMENU_MODE.DEFAULT);
        IsInGameMenu = metadata.Get(RESERVED_WORD_IN_GAME_MENU, IsInGameMenu);
        if (!IsInGameMenu)
        {
            SoundManager.Instance?.PlayBGMForMenuAndCourse($"{MenuMode}", loop: true);
            SoundManager.Instance?.StopVoice(0f); // somebody may still talk in the last menu
            Quests.StopTutorial();
        }
        base.OnEnter(metadata);
        if (IsOnEnterShowTopbar) UIWindowManager.Instance?.ShowTopBar(this);
        else UIWindowManager.Instance?.Topbar?.Object.Active = false;
        if (metadata is not null && UIWindowManager.Instance?.Topbar is { } bar) NameWayBack(bar, metadata);
        if (!ShowsStage) LobbyStage.Current?.SetVisible(false);
    }

    public override void OnExit()
    {
        if (!ShowsStage) LobbyStage.Current?.SetVisible(true);
        base.OnExit();
    }

    static void NameWayBack(UI_TopBar bar, Metadata metadata)
    {
        if (metadata.Get<object>(RESERVED_WORD_BACK_BUTTON_MENU) is eMENU_MODE back)
            bar.SetCustomBackButtonMenu(back, metadata.Get<Metadata>(RESERVED_WORD_BACK_BUTTON_MENU_METADATA));
        else if (metadata.Get<IReadOnlyList<eMENU_MODE>>(RESERVED_WORD_CONDITIONAL_BACK_BUTTON_MENU) is { } menus)
            bar.SetConditionalBackButtonMenu(menus, metadata.Get<Metadata>(RESERVED_WORD_CONDITIONAL_BACK_BUTTON_MENU_METADATA));
    }

    public override void OnEnterAnimationFinishCallback(Metadata? metadata)
    {
        base.OnEnterAnimationFinishCallback(metadata);
        if (HasGuides) Quests.CheckTutorialStartType(eStartTutorialType.MENU_ENTER);
    }

    /// <summary>A shortcut leads to a tab of the menu in which the player is.</summary>
    public virtual void TurnTo(string tab) { }

    /// <summary>Another menu is asked for: the change goes on when this one lets it.</summary>
    public virtual void PreChangeMenu(Action changeAction) => changeAction();

    public virtual void StartMenuFadeIn() { }

    public virtual void FinishMenuFadeOut() { }

    public virtual void OnStartMenuBlur() { }

    public virtual void OnBlurRenderComplete() => LobbyStage.Current?.SetVisible(false);

    public virtual void OnExitMenuBlur() => LobbyStage.Current?.SetVisible(ShowsStage);

    /// <summary>Asked before the back key leads up a menu.</summary>
    public virtual bool OnTouchBackButton() => true;
}
