namespace Q4;

/// <summary>An overview of all menus, which can be opened from anywhere.</summary>
public sealed class UIGlobalMenu : Component
{
    /// <summary>More rows wouldn't fit on the screen.</summary>
    const int MaxRows = 5;

    const int MinColumns = 3;

    public UIRect m_List;

    AnimationStatePlayer? animationPlayer;

    public bool IsActive
    {
        get => Object.Active;
        set
        {
            if (value == Object.Active) return;
            Object.Active = value;
            if (!value) return;
            ListMenus();
            animationPlayer?.PlayAnimation(AnimationStatePlayer.ePlayState.OPEN);
        }
    }

    protected override void OnCreated()
    {
        animationPlayer = Object.Get<AnimationStatePlayer>();
        animationPlayer?.isAnimationPlayingTouchBlock = true;
    }

    /// <summary>Some menus come and go while the player is in the lobby.</summary>
    void ListMenus()
    {
        List<GlobalMenuTableData> menus =
            [.. MenuTables.Instance.GlobalMenus.Where(menu => menu.IsListed && UIWindowManager.HasMenu(menu.menuMode))];
        List<ePOPUP_TYPE> popups = [.. PopupRoutes.All.Keys.Where(PopupRoutes.HasButton)];
        int count = menus.Count + popups.Count;
        List<UIGlobalMenuItem> items = UIUtil.ResizeChildren<UIGlobalMenuItem>(m_List, count);
        m_List.Object.Get<GridLayout>()!.Columns = Math.Max(MinColumns, (count + MaxRows - 1) / MaxRows);
        foreach (UIGlobalMenuItem item in items) item.globalMenu = this;
        for (int i = 0; i < menus.Count; i++) items[i].Show(menus[i]);
        for (int i = 0; i < popups.Count; i++) items[menus.Count + i].Show(popups[i], PopupRoutes.All[popups[i]]);
    }

    protected override void OnEnabled() => AssetBundleManager.OnDownloadedCompleteCourse += OnCourseDownloaded;

    protected override void OnDisabled() => AssetBundleManager.OnDownloadedCompleteCourse -= OnCourseDownloaded;

    /// <summary>Called when a course has been downloaded, which may unlock a menu.</summary>
    void OnCourseDownloaded(string course) => UpdateMenuItem();

    void UpdateMenuItem()
    {
        foreach (UIGlobalMenuItem item in m_List.Object.GetAllInChildren<UIGlobalMenuItem>()) item.UpdateState();
    }

    public void Close() => Close(isAnimation: true);

    public void Close(bool isAnimation)
    {
        if (isAnimation && animationPlayer?.Contains(AnimationStatePlayer.ePlayState.CLOSE) == true)
            animationPlayer.PlayAnimation(AnimationStatePlayer.ePlayState.CLOSE, finishCallback: () => IsActive = false);
        else IsActive = false;
    }
}
