using System.Collections;

namespace Plumefrolic;

/// <summary>The events board: daily prizes, the stamp card, and current offers. Opening it takes today's prize.</summary>
public sealed class UI_EventManagePopup : UIPopupBase
{
    /// <summary>Events that last longer than this don't show when they end.</summary>
    public static readonly TimeSpan MaxCountdown = TimeSpan.FromDays(60);

    /// <summary>The boards with daily prizes.</summary>
    static readonly EVENTMANEGE_TABTYPE[] LoginBoards =
        [EVENTMANEGE_TABTYPE.ATTENDANCE, EVENTMANEGE_TABTYPE.EVENT_ATTENDANCE, EVENTMANEGE_TABTYPE.ATTENDANCE_USER_CRITERION];

    /// <summary>The first tab is the template.</summary>
    public SceneObject mainToggleRoot;
    public UI_LoginBoard dailyPopupPanel;
    public UI_LoginBoard eventPopupPanel;
    public UI_BirdieStamp birdieStampPanel;
    public UI_EventManageCostumePanel costumePackagePanel;
    public UI_EventManagePanel_SingleNormal uiEventManagePanelSingleNormal;
    public UI_EventManagerPanel_DirectPage uiEventManagePanelDirectPage;

    /// <summary>Several packages on one tab.</summary>
    public SceneObject m_Packs;
    public Q4Text m_PacksTitle;
    public InfinityScrollView uiEventManagePanelListCell;
    public SceneObject m_NotToday;

    List<UI_EventManageTapCell> tabs = [];
    int currToggle;

    /// <summary>Whether the player has chosen a tab. The board then no longer switches to today's stamps.</summary>
    bool isBrowsing;
    bool isClaiming;

    /// <summary>Collects the available prizes, and then shows the stamps.</summary>
    Routine? claimRoutine;

    /// <summary>The day whose prizes were checked; null while the window is still opening.</summary>
    DateTime? checkedDay;

    /// <summary>Whether a prize has arrived, but the player hasn't been told yet where to find it.</summary>
    bool hasUnannouncedReward;

    /// <summary>Whether the board must be updated once the result of a purchase in front of it is closed.</summary>
    bool isStale;
    SecondTicker ticker;

    /// <summary>The minute for which the offers are up to date.</summary>
    int offersMinute;

    public override void OnEnter(Metadata? metadata)
    {
        (EventBoard.isOpened, offersMinute) = (true, ServerClock.GetCurrentTime().Minute);
        SetToggle();
        m_NotToday.Active = !EventBoard.IsShowToday();
        int requestedTab = metadata.Get("TapIndex", 0);
        SetTab(HasTab(requestedTab) ? requestedTab : EventBoard.GetOpenTabFirst(metadata.Get("TapStart", EVENTMANEGE_TABTYPE.ATTENDANCE)));
        ShowTimes();
        (checkedDay, isClaiming) = (null, DailyRewards.IsDue || DailyRewards.IsCareDue);
        base.OnEnter(metadata);
        StartRoutine(ScrollToTab());
    }

    /// <summary>Scrolls to the chosen tab, as soon as the tabs have their positions.</summary>
    IEnumerator ScrollToTab()
    {
        yield return null;
        ScrollView list = mainToggleRoot.GetInParents<ScrollView>()!;
        list.Offset = list.Range * (tabs.FindIndex(tab => tab.Row.tapSlotIndex == currToggle) / MathF.Max(tabs.Count - 1, 1f));
    }

    bool HasTab(int slot) => tabs.Exists(tab => tab.Row.tapSlotIndex == slot);

    void SetToggle()
    {
        List<ShopEventData> rows =
            [.. EventBoard.GetListTapIndex().Order().Select(EventBoard.GetRemainTimeByTapIndex).OfType<ShopEventData>().Where(IsShown)];
        tabs = UIUtil.ResizeChildren<UI_EventManageTapCell>(mainToggleRoot.Transform, rows.Count)[..rows.Count];
        for (int i = 0; i < rows.Count; i++) tabs[i].SetInfo(rows[i]);
    }

    static bool IsShown(ShopEventData row) => row.Tabtype switch
    {
        EVENTMANEGE_TABTYPE.ATTENDANCE => DailyRewards.GetMonth().Count > 0,
        EVENTMANEGE_TABTYPE.EVENT_ATTENDANCE => DailyRewards.HasEvent,
        EVENTMANEGE_TABTYPE.ATTENDANCE_USER_CRITERION => DailyRewards.HasCare,
        EVENTMANEGE_TABTYPE.BIRDIE_STAMP => row.IsWithInPeriod(),
        EVENTMANEGE_TABTYPE.PACKAGE or EVENTMANEGE_TABTYPE.PACKAGE_COSTUME =>
            row.IsWithInPeriod() && EventBoard.CheckShopItemComplete(row.tapSlotIndex),
        EVENTMANEGE_TABTYPE.DIRECTPAGE or EVENTMANEGE_TABTYPE.GLOBAL => row.IsWithInPeriod() && row.HasOpenPage,
        _ => false,
    };

    /// <summary>Called when the player chooses a tab.</summary>
    public void ChooseTab(int slot)
    {
        isBrowsing = true;
        SetTab(slot);
    }

    /// <summary>Shows a tab, or the first one if it no longer exists.</summary>
    public void SetTab(int slot)
    {
        UI_EventManageTapCell? selectedTab = tabs.Find(tab => tab.Row.tapSlotIndex == slot) ?? tabs.FirstOrDefault();
        if (selectedTab is null) return;
        currToggle = selectedTab.Row.tapSlotIndex;
        foreach (UI_EventManageTapCell tab in tabs) tab.SetChosen(tab == selectedTab);
        ShowBoard(selectedTab.Row);
        birdieStampPanel.Object.Active = selectedTab.Row.Tabtype == EVENTMANEGE_TABTYPE.BIRDIE_STAMP;
        if (birdieStampPanel.Object.Active) birdieStampPanel.Init(selectedTab.Row.shopID);
        ShowOffers(selectedTab.Row);
        uiEventManagePanelDirectPage.Object.Active = selectedTab.Row.Tabtype is EVENTMANEGE_TABTYPE.DIRECTPAGE
            or EVENTMANEGE_TABTYPE.GLOBAL;
        if (uiEventManagePanelDirectPage.Object.Active) uiEventManagePanelDirectPage.SetInfo(selectedTab.Row);
    }

    /// <summary>Shows the board of a tab. All boards for a week look alike.</summary>
    void ShowBoard(ShopEventData row)
    {
        dailyPopupPanel.Object.Active = row.Tabtype == EVENTMANEGE_TABTYPE.ATTENDANCE;
        eventPopupPanel.Object.Active = row.Tabtype is EVENTMANEGE_TABTYPE.EVENT_ATTENDANCE
            or EVENTMANEGE_TABTYPE.ATTENDANCE_USER_CRITERION;
        if (row.Tabtype == EVENTMANEGE_TABTYPE.ATTENDANCE)
            dailyPopupPanel.Show(row, DailyRewards.GetMonth(), DailyRewards.LoginCount, DailyRewards.IsDue);
        else if (row.Tabtype == EVENTMANEGE_TABTYPE.EVENT_ATTENDANCE)
            eventPopupPanel.Show(row, DailyRewards.GetEvent(), DailyRewards.EventLoginCount, DailyRewards.IsDue);
        else if (eventPopupPanel.Object.Active)
            eventPopupPanel.Show(row, DailyRewards.GetCare(), DailyRewards.CareLoginCount, DailyRewards.IsCareDue);
    }

    void ShowOffers(ShopEventData row)
    {
        List<CCashShopItemData> offers = row.Tabtype == EVENTMANEGE_TABTYPE.PACKAGE
            ? EventBoard.GetShopItemDatas(row.tapSlotIndex, isInTime: true) : [];
        List<ShopEventData> outfits = row.Tabtype == EVENTMANEGE_TABTYPE.PACKAGE_COSTUME
            ? EventBoard.GetEventDataByTapIndex(row.tapSlotIndex, isInTime: true) : [];
        costumePackagePanel.Object.Active = outfits.Count > 0;
        bool isSinglePackage = offers.Count == 1 || offers.Count > 0 && row.panelType is EVENTMANEGE_PANEL_TYPE.NORMAL
            or EVENTMANEGE_PANEL_TYPE.NORMAL_PERIOD;
        uiEventManagePanelSingleNormal.Object.Active = isSinglePackage;
        m_Packs.Active = offers.Count > 0 && !isSinglePackage;
        m_PacksTitle.TextKey = row.descriptionText;
        row.ApplyColors(m_PacksTitle);
        if (outfits.Count > 0) costumePackagePanel.SetCostumePanelInfo(outfits);
        if (isSinglePackage) uiEventManagePanelSingleNormal.SetInfo(offers.Find(offer => offer.m_itemID == row.shopID) ?? offers[0]);
        else if (offers.Count > 0) uiEventManagePanelListCell.Show(offers, resetPosition: false);
    }

    public override void OnEnterAnimationFinishCallback(Metadata? metadata)
    {
        base.OnEnterAnimationFinishCallback(metadata);
        checkedDay = DailyLoginRewardManager.ConfirmedDay;
        if (isClaiming) claimRoutine = StartRoutine(ClaimRewards());
    }

    /// <summary>
    /// Takes the available prizes, and then stamps today on each board that has counted it. Prizes that the server refuses remain for the
    /// next time.
    /// </summary>
    IEnumerator ClaimRewards()
    {
        int[] countsBefore = LoginCounts;
        if (DailyRewards.IsDue) yield return Network.GAME_REQ_DAILY_LOGIN_COMPLETE().UntilAnswered();
        if (DailyRewards.IsCareDue) yield return Network.GAME_REQ_USER_CRITERION_LOGIN().UntilAnswered();
        int[] countsNow = LoginCounts;
        (isClaiming, hasUnannouncedReward) = (false, !countsNow.SequenceEqual(countsBefore));
        for (int i = 0; i < countsNow.Length; i++)
        {
            if (countsNow[i] == countsBefore[i] || tabs.Find(tab => tab.Row.Tabtype == LoginBoards[i]) is not { } board) continue;
            if (isBrowsing && currToggle != board.Row.tapSlotIndex) continue;
            SetTab(board.Row.tapSlotIndex);
            yield return ScrollToTab();
            hasUnannouncedReward = false;
            yield return (i == 0 ? dailyPopupPanel : eventPopupPanel).Stamp(countsNow[i]);
        }
        if (hasUnannouncedReward) UIWindowManager.Instance?.ShowInstancePopup(UI_LoginBoard.RewardLocationKey);
        hasUnannouncedReward = false;
    }

    static int[] LoginCounts => [DailyRewards.LoginCount, DailyRewards.EventLoginCount, DailyRewards.CareLoginCount];

    protected override void OnFrame()
    {
        if (isStale && IsInFront) Refresh();
        if (!ticker.HasTicked()) return;
        if (checkedDay is { } lastCheckedDay && lastCheckedDay != DailyLoginRewardManager.ConfirmedDay && !isClaiming && IsInFront)
            BeginDay();
        ShowTimes();
        if (ServerClock.GetCurrentTime().Minute is var currentMinute && currentMinute == offersMinute) return;
        offersMinute = currentMinute;
        Changes.Mark(); // updates the offers and their times, as in the shops
    }

    /// <summary>Starts a new day. A player who has waited here for the next prize gets it at once.</summary>
    void BeginDay()
    {
        (checkedDay, isClaiming) = (DailyLoginRewardManager.ConfirmedDay, DailyRewards.IsDue || DailyRewards.IsCareDue);
        SetToggle();
        SetTab(currToggle);
        if (isClaiming) claimRoutine = StartRoutine(ClaimRewards());
    }

    bool IsInFront => UIWindowManager.Instance?.UppermostPopup == this;

    void ShowTimes()
    {
        TimeSpan timeLeft = ServerClock.GetRemainTime(ServerClock.GetResetTime(eTIME_RESET_CONTENT.DAILY_LOGIN));
        dailyPopupPanel.ShowTime(timeLeft);
        eventPopupPanel.ShowTime(timeLeft);
        foreach (UI_EventManageTapCell tab in tabs) tab.OnUpdate();
        if (!isClaiming && tabs.Find(tab => tab.Row.tapSlotIndex == currToggle) is { } selectedTab
            && selectedTab.Row.IsShowRemainTimeSpan() <= TimeSpan.Zero) EndTab();
    }

    /// <summary>Closes the board when the shown offer has ended, together with any question about buying it.</summary>
    void EndTab()
    {
        foreach (UIPopupBase? purchasePopup in (ReadOnlySpan<UIPopupBase?>)
            [Windows.GetPopup<UI_NeedMoney>(), Windows.GetPackage(), Windows.GetPopup<UI_CostumeSetPopup>(),
                Windows.GetPopup<UIPopupBuyItem>()])
            purchasePopup?.OnClose();
        UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetText("POPUP_END"));
        OnClose();
    }

    void Refresh()
    {
        isStale = false;
        SetTab(currToggle);
    }

    /// <summary>Updates the board only while it is in front, so that the player sees new stamps appear.</summary>
    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        if (IsInFront) Refresh();
        else isStale = true;
    }

    /// <summary>If the player leaves before the stamp appears, a message says later where the prize is.</summary>
    public override void OnExit()
    {
        base.OnExit();
        if (hasUnannouncedReward) DeferredNotifications.ShowWhenIdle(UI_LoginBoard.RewardLocationKey);
        hasUnannouncedReward = false;
    }

    /// <summary>Hides the board for today, or shows it again. Once it is hidden, it closes.</summary>
    public void OnToggleNotTodayShow()
    {
        EventBoard.SetNotToday(EventBoard.IsShowToday());
        m_NotToday.Active = !EventBoard.IsShowToday();
        if (m_NotToday.Active) StartRoutine(CloseAfterClaiming());
    }

    IEnumerator CloseAfterClaiming()
    {
        yield return Wait.Until(() => !isClaiming && claimRoutine is not { Done: false });
        if (m_NotToday.Active) OnClose();
    }

    /// <summary>Keeps the board open until today's prize is taken.</summary>
    public override void OnClose()
    {
        if (!isClaiming) base.OnClose();
    }
}
