namespace Plumefrolic;

/// <summary>
/// The base class of all menus and popups. The window manager creates a window from its template, passes its parameters and controls its
/// life cycle. Buttons and toggles call the window's methods of the same name.
/// </summary>
public abstract partial class UIWindowBase : Component
{
    public const string RESERVED_WORD_TITLE = "title";
    public const string RESERVED_WORD_MESSAGE = "message";
    public const string RESERVED_WORD_CONFIRM_CALLBACK = "confirmCallback";
    public const string RESERVED_WORD_CLOSE_CALLBACK = "closeCallback";
    public const string RESERVED_WORD_MENU_MODE = "menuMode";
    public const string RESERVED_WORD_PREVIOUS_MENU_MODE = "previousMenuMode";
    public const string RESERVED_WORD_BACK_BUTTON_MENU = "backButtnMenu";
    public const string RESERVED_WORD_BACK_BUTTON_MENU_METADATA = "backButtnMenuMetadata";
    public const string RESERVED_WORD_OPEN_ANIMATION_SKIP = "openAnimationSkip";
    public const string RESERVED_WORD_IN_GAME_MENU = "inGameMenu";
    public const string RESERVED_WORD_CONDITIONAL_BACK_BUTTON_MENU = "backButtnConditionalMenu";
    public const string RESERVED_WORD_CONDITIONAL_BACK_BUTTON_MENU_METADATA = "backButtnConditionalMetadata";
    public const string META_DATA_ENTER_ANIMATION_FINISH_CALLBACK = "ENTER_ANIMATION_FINISH_CALLBACK";

    public bool isMain;

    protected bool isHideWhenClosing;
    protected bool enableBackButtonTouchClose = true;

    UIGroup canvasGroup;
    EnumUIWindowType windowType;

    public EnumUIWindowType WindowType
    {
        get => windowType;
        set
        {
            windowType = value;
            if (value == EnumUIWindowType.systemPopup && RemovesInputBlocks) UIManager.Instance?.RemoveAllBlockReason();
        }
    }

    /// <summary>
    /// Whether this window, if it is a system popup, removes all blocks of the input, because their owners may no longer be able to.
    /// </summary>
    protected virtual bool RemovesInputBlocks => true;

    /// <summary>Whether the window is being closed. If the same kind of window opens meanwhile, it is a new one.</summary>
    public bool IsClosing { get; private set; }

    /// <summary>Whether opening this window blurs what lies behind it.</summary>
    public bool Blur { get; set; } = true;

    public bool IsActive { get => Object.Active; set => Object.Active = value; }

    public bool IsMain => isMain && windowType == EnumUIWindowType.menu;

    /// <summary>Whether the window is kept and shown again instead of being recreated.</summary>
    public bool IsHideWhenClosing { get => isHideWhenClosing; set => isHideWhenClosing = value; }

    public bool EnableBackButtonTouchClose { get => enableBackButtonTouchClose; set => enableBackButtonTouchClose = value; }

    public float Alpha { get => canvasGroup.Alpha; set => canvasGroup.Alpha = value; }

    public AnimationStatePlayer? AnimationPlayer { get; private set; }

    public Action? CloseCallback { get; set; }

    public Action? CloseCallbackForTutorial { get; set; }

    protected override void OnCreated()
    {
        canvasGroup = Object.GetOrAdd<UIGroup>();
        AnimationPlayer = Object.Get<AnimationStatePlayer>();
        if (AnimationPlayer is { } player) player.IsAnimationPlayingTouchBlock = true;
        SetButtonEvent();
    }

    protected virtual void SetButtonEvent() => WindowHandlers.Bind(this);

    public virtual void OnEnter(Metadata? metadata)
    {
        if (metadata?.Get<Action>(RESERVED_WORD_CLOSE_CALLBACK) is { } callback) CloseCallback += callback;
    }

    public virtual void OnEnterAnimation(Metadata? metadata)
    {
        if (AnimationPlayer?.Contains(AnimationStatePlayer.ePlayState.OPEN) != true)
        {
            OnEnterAnimationFinishCallback(metadata);
            return;
        }
        bool skip = metadata.Get(RESERVED_WORD_OPEN_ANIMATION_SKIP, false);
        AnimationPlayer.PlayAnimation(AnimationStatePlayer.ePlayState.OPEN, skip, () => OnEnterAnimationFinishCallback(metadata));
    }

    public virtual void OnEnterAnimationFinishCallback(Metadata? metadata) =>
        metadata?.Get<Action>(META_DATA_ENTER_ANIMATION_FINISH_CALLBACK)?.Invoke();

    public virtual void OnExit() { }

    public virtual void OnClose(bool isForceClose, bool isAnimationSkip)
    {
        OnCloseAnimationFinishCallback();
        Close(isForceClose);
    }

    public virtual void OnClose() => OnClose(false, false);

    public void OnCloseAnimation(bool isForceClose, bool isAnimationSkip) => OnClose(isForceClose, isAnimationSkip);

    public virtual void OnCloseAnimationFinishCallback() { }

    public void RefreshRender() => RefreshRender(false);

    /// <summary>Refreshes everything after a change of language or data. Lists keep their position.</summary>
    public virtual void RefreshRender(bool includeInactive)
    {
        foreach (Q4Text text in Object.GetAllInChildren<Q4Text>(includeInactive)) text.UpdateText();
        foreach (IRefreshable part in Object.GetAllInChildren<IRefreshable>()) part.Refresh();
    }

    /// <summary>Callbacks apply to one opening: a window that is shown again starts without any.</summary>
    public void Close(bool isForceClose)
    {
        IsClosing = true;
        if (IsActive)
        {
            (Action? callback, Action? tutorialCallback) = (CloseCallback, CloseCallbackForTutorial);
            (CloseCallback, CloseCallbackForTutorial) = (null, null);
            callback?.Invoke();
            tutorialCallback?.Invoke();
        }
        UIWindowManager.Instance?.CloseWindow(this, isForceClose);
        IsClosing = false;
    }
}
