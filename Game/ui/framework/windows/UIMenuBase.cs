namespace Plumefrolic;

/// <summary>A full-screen window. Only one menu is current at a time.</summary>
public abstract class UIMenuBase : UIWindowBase
{
    [Optional] public Image? popupBackground;

    bool isInGameMenu;

    public Image? PopupBackgroundImage => popupBackground;

    public eMENU_MODE MenuMode { get; set; } = eMENU_MODE.DEFAULT;

    public eMENU_MODE PreviousMenuMode { get; set; } = eMENU_MODE.DEFAULT;

    /// <summary>Whether tutorials can start in this menu.</summary>
    protected virtual bool AllowsTutorials => !IsInGameMenu && !IsMain;

    /// <summary>Whether the lobby's stage is visible behind the menu. If not, it isn't drawn.</summary>
    protected virtual bool ShowsStage => true;

    public bool ShowsTopbarOnEnter { get; set; } = true;

    /// <summary>
    /// The parameters that reopen the menu in the state in which the player left it; null if it always opens in the same state.
    /// </summary>
    public virtual Metadata? Bookmark => null;

    /// <summary>Whether the menu belongs to a round. Such menus have no top bar.</summary>
    public bool IsInGameMenu
    {
        get => isInGameMenu;
        set
        {
            isInGameMenu = value;
            if (value) ShowsTopbarOnEnter = false;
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
            SoundManager.Instance?.StopVoice(0f); // a voice of the previous menu may still be playing
            Quests.StopTutorial();
        }
        base.OnEnter(metadata);
        if (ShowsTopbarOnEnter) UIWindowManager.Instance?.ShowTopBar(this);
        else UIWindowManager.Instance?.Topbar?.Object.Active = false;
        if (metadata is not null && UIWindowManager.Instance?.Topbar is { } bar) SetBackButton(bar, metadata);
        if (!ShowsStage) LobbyStage.Current?.SetVisible(false);
    }

    public override void OnExit()
    {
        if (!ShowsStage) LobbyStage.Current?.SetVisible(true);
        base.OnExit();
    }

    static void SetBackButton(UI_TopBar bar, Metadata metadata)
    {
        if (metadata.Get<object>(RESERVED_WORD_BACK_BUTTON_MENU) is eMENU_MODE backMenu)
            bar.SetCustomBackButtonMenu(backMenu, metadata.Get<Metadata>(RESERVED_WORD_BACK_BUTTON_MENU_METADATA));
        else if (metadata.Get<IReadOnlyList<eMENU_MODE>>(RESERVED_WORD_CONDITIONAL_BACK_BUTTON_MENU) is { } menus)
            bar.SetConditionalBackButtonMenu(menus, metadata.Get<Metadata>(RESERVED_WORD_CONDITIONAL_BACK_BUTTON_MENU_METADATA));
    }

    public override void OnEnterAnimationFinishCallback(Metadata? metadata)
    {
        base.OnEnterAnimationFinishCallback(metadata);
        if (AllowsTutorials) Quests.CheckTutorialStartType(eStartTutorialType.MENU_ENTER);
    }

    /// <summary>Called when a shortcut leads to a tab of the menu that is already open.</summary>
    public virtual void SelectTab(string tab) { }

    /// <summary>Called before another menu opens; runs <paramref name="changeAction"/> once this one can be left.</summary>
    public virtual void PreChangeMenu(Action changeAction) => changeAction();

    public virtual void StartMenuFadeIn() { }

    public virtual void FinishMenuFadeOut() { }

    public virtual void OnStartMenuBlur() { }

    public virtual void OnBlurRenderComplete() => LobbyStage.Current?.SetVisible(false);

    public virtual void OnExitMenuBlur() => LobbyStage.Current?.SetVisible(ShowsStage);

    /// <summary>Called before the back key leads to the previous menu. Returns false if the menu has handled the key.</summary>
    public virtual bool OnTouchBackButton() => true;
}
