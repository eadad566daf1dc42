namespace Plumefrolic;

/// <content>From one menu to another: asked for, agreed to by the old one, told by the server what it needs, and shown behind a fade.</content>
public sealed partial class UIWindowManager
{
    const float MenuFadeSeconds = 0.2f;

    /// <summary>The menu that a running change leads to.</summary>
    public eMENU_MODE NextMenuMode { get; private set; } = eMENU_MODE.DEFAULT;

    /// <param name="isPrevious">The change leads back: the way there isn't remembered.</param>
    /// <param name="isShortCut">From afar: a closed menu says so, and one with tabs opens at <paramref name="shortcutTab"/>.</param>
    public void ChangeMenu(eMENU_MODE menuType, Metadata? metadata = null, bool isPrevious = false, bool enableFadeInOut = true,
        bool isFadeInputBlock = true, bool isShortCut = false, float fadeInOutDuration = MenuFadeSeconds, string? shortcutTab = null)
    {
        if (CurrentMenuBase is { IsActive: true } current && current.MenuMode == menuType) return;
        Topbar?.ClearCustomBackButtonStack();
        Topbar?.ClearConditionalBackButtonStack();
        if (CurrentMenuBase is { } old) old.PreChangeMenu(Ask);
        else Ask();

        void Ask() => MessageQueue.SendEvent("ChangeMenu", new MessageParam[]
        {
            new(menuType), new(metadata), new(isPrevious), new(enableFadeInOut), new(isFadeInputBlock), new(fadeInOutDuration),
            new(isShortCut), new(shortcutTab),
        });
    }

    /// <summary>Called when the server has told what the menu needs.</summary>
    /// <param name="parameters">Those of <see cref="ChangeMenu"/>, in the order in which the event carries them; the last may be missing.</param>
    public void RunMenuChange(MessageParam[] parameters)
    {
        T Get<T>(int place, T otherwise) => place < parameters.Length && parameters[place].m_ParamObject is T given ? given : otherwise;
        var menu = (eMENU_MODE)parameters[0].m_ParamObject!;
        Metadata metadata = Get<Metadata?>(1, null) ?? [];
        bool isPrevious = Get(2, false);
        NextMenuMode = menu;
        CurrentMenuBase?.StartMenuFadeIn();
        if (CurrentMenu != eMENU_MODE.CHARACTER_SCREENSHOT_AR) metadata.Add(UIWindowBase.RESERVED_WORD_PREVIOUS_MENU_MODE, CurrentMenu);
        if (!Get(3, true) || UIManager.Instance?.FadeInOut is not { } fade)
        {
            Load();
            CurrentMenuBase?.FinishMenuFadeOut();
            return;
        }
        (bool blocks, float seconds) = (Get(4, true), Get(5, MenuFadeSeconds));
        UIRect over = GetRoot(UIWindowBase.EnumUIWindowType.overlayPopup_15);
        fade.StartColorFadeInOut(eFadingType.fadeOut, Color.Black, seconds, over, () =>
        {
            Load();
            fade.StartColorFadeInOut(eFadingType.fadeIn, Color.Black, seconds, over, () => CurrentMenuBase?.FinishMenuFadeOut(),
                isInputBlock: blocks);
        }, isInputBlock: blocks);

        void Load()
        {
            WindowChangeStateCallback?.Invoke(eWindowChangeState.changeMenu);
            if (CurrentMenuBase is { IsActive: true } old) old.OnClose();
            LoadMenu(menu, metadata, isPrevious);
        }
    }

    void LoadMenu(eMENU_MODE menuMode, Metadata metadata, bool isPrevious)
    {
        if (!MenuTemplates.Exists(menuMode)) menuMode = eMENU_MODE.LOBBY;
        bool inGame = metadata.Get<object>(UIWindowBase.RESERVED_WORD_IN_GAME_MENU) is true;
        if (!inGame)
        {
            if (menuMode == eMENU_MODE.LOBBY) menuStack.Clear();
            if (!isPrevious && menuMode != eMENU_MODE.CHARACTER_SCREENSHOT_AR) menuStack.Push(menuMode);
        }
        metadata.Add(UIWindowBase.RESERVED_WORD_MENU_MODE, menuMode);
        ShowMenu(PathData.UI_PREFAB_PATH, MenuTemplates.Of(menuMode), metadata);
    }
}
