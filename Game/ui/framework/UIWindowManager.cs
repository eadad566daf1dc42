namespace Plumefrolic;

/// <summary>
/// Opens, finds and closes all menus and popups of the game. Each layer of windows has its own root. Menus are full-screen windows, one of
/// which is the current one, and popups are stacked above them.
/// </summary>
public sealed partial class UIWindowManager : SingletonMono<UIWindowManager>
{
    static readonly Color DefaultBackdropColor = Color.Black.WithAlpha(0.65f);

    readonly Dictionary<UIWindowBase.EnumUIWindowType, UIRect> windowRootContainer = [];
    /// <summary>The lowest layer first.</summary>
    readonly OrderedDictionary<UIWindowBase.EnumUIWindowType, PopupInfo> popupInfoContainer = [];
    readonly List<MenuInfo> menuInfoList = [];
    UIGroup menuRootCanvasGroup;
    (float BehindPopups, float InStory) menuAlpha = (1f, 1f);

    public enum eWindowChangeState
    {
        changeMenu,
        openPopup,
        closePopup,
    }

    public static Color PopupBackgroundDefaultColor => DefaultBackdropColor;

    /// <summary>Receives the name of each popup that has opened, except for toasts.</summary>
    public Action<string>? OpenPopupCallback { get; set; }

    public Action<eWindowChangeState>? WindowChangeStateCallback { get; set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        CreateWindowTypeRoots(Object.Get<UIManager>()!);
    }

    void CreateWindowTypeRoots(UIManager manager)
    {
        var canvasRoots = new Dictionary<UIRect, UIRect>();
        for (UIWindowBase.EnumUIWindowType type = 0; type < UIWindowBase.EnumUIWindowType.max; type++)
        {
            WindowLayer layer = WindowLayer.Of(type);
            UIRect canvas = layer.Canvas(manager);
            if (!canvasRoots.TryGetValue(canvas, out UIRect? canvasRoot))
            {
                canvasRoots[canvas] = canvasRoot = SceneObject.CreateWithRect("Variable transform", canvas).Rect;
                manager.AddVariableTransform(canvasRoot);
            }
            UIRect root = SceneObject.CreateWithRect(type.ToString(), canvasRoot).Rect;
            root.Fill();
            windowRootContainer[type] = root;
            if (type == UIWindowBase.EnumUIWindowType.menu) menuRootCanvasGroup = root.Object.Add<UIGroup>();
            else popupInfoContainer[type] = new PopupInfo(layer.HasBackdrop ? CreateBackdrop(root) : null, layer.IsMenuDependency,
                layer.IsExceptionPopup);
        }
    }

    static SceneObject CreateBackdrop(UIRect root)
    {
        SceneObject backdrop = SceneObject.CreateWithRect("Background", root);
        backdrop.Active = false;
        backdrop.Rect.Fill();
        Leaf leaf = backdrop.Add<Leaf>();
        (leaf.Radius, leaf.Color) = (default, DefaultBackdropColor);
        backdrop.Add<UIBackgroundPopupCloser>();
        return backdrop;
    }

    protected override void OnFrame()
    {
        if (Input.Pressed(Key.Back)) TouchBackButton();
    }

    /// <summary>
    /// Handles the back key. If there is a guide, it receives the key. Otherwise the key closes the newest popup that can be closed, leads
    /// up one menu, or asks about quitting in the uppermost menu.
    /// </summary>
    void TouchBackButton()
    {
        UIPopupBase? systemPopup = GetPopupInfo(UIWindowBase.EnumUIWindowType.systemPopup).LastPopup; // above everything else
        if (systemPopup is null && (CInGameDramaStarter.Instance is { IsShown: true } || Quests.OnBackButton())) return;
        bool isBlocked = UIManager.Instance is not { EnableBackButtonClose: true, IsUITouchBlock: false };
        // the question about quitting lies above everything that blocks input, and leaves the blocks in place
        if (isBlocked && systemPopup is not UIPopupQuit { Alpha: 1f }) return;
        Pointers.Select(null); // ends text input, like a click outside of the field
        if (TouchBackButtonClose(true) || Topbar?.OnTouchBackButton() == false || CurrentMenuBase?.OnTouchBackButton() == false) return;
        if (CSceneMgr.Instance.CurrentScene is not (SceneDemo or SceneLogin or SceneLeaderSelect)) return;
        if (UpperMenuMode == eMENU_MODE.DEFAULT) ShowQuitPopup();
        else if (Topbar is { } topbar) topbar.BackButtonAction(); // the menu may have been opened with another way back
        else UpperMenu(null);
    }

    /// <returns>Whether a popup has handled the input.</returns>
    public bool TouchBackButtonClose(bool isBackButton)
    {
        if (UppermostPopup is not { } popup) return false;
        if (isBackButton && popup.WindowType is UIWindowBase.EnumUIWindowType.waitPopup or UIWindowBase.EnumUIWindowType.episodePopup)
            return true;
        if (isBackButton ? popup.EnableBackButtonTouchClose && popup.TouchBackButtonClose() : popup.EnableBackgroundClose) popup.OnClose();
        return true;
    }

    public UIRect GetRoot(UIWindowBase.EnumUIWindowType type) => windowRootContainer[type];

    public UIRect GetMainVariableRectTransform() => (UIRect)GetRoot(UIWindowBase.EnumUIWindowType.menu).Parent!;

    /// <summary>The opacity of all menus; 0 while a blurred picture replaces them.</summary>
    public float MenuRootAlpha { get => menuRootCanvasGroup.Alpha; set => SetMenuAlpha(menuAlpha with { BehindPopups = value }); }

    /// <summary>
    /// The same for scenes of the story. It is separate, so that a popup that closes during a scene doesn't show what the scene hides.
    /// </summary>
    public float MenuAlphaInStory { set => SetMenuAlpha(menuAlpha with { InStory = value }); }

    void SetMenuAlpha((float BehindPopups, float InStory) alpha)
    {
        menuAlpha = alpha;
        menuRootCanvasGroup.Alpha = alpha.BehindPopups * alpha.InStory;
    }

    public void RefreshRender(bool includeInactive)
    {
        CurrentMenuBase?.RefreshRender(includeInactive);
        foreach (PopupInfo layer in popupInfoContainer.Values)
            foreach (UIPopupBase popup in layer.PopupList.ToArray())
                if (popup.IsEntered) popup.RefreshRender();
    }
}
