using System.Collections;

namespace Plumefrolic;

/// <summary>
/// The board of events: a prize for every day, the stamp card, and what is on offer for a while. Opening it takes today's prize.
/// </summary>
public sealed class UI_EventManagePopup : UIPopupBase
{
    /// <summary>What stays longer than this doesn't say when it ends.</summary>
    public static readonly TimeSpan ToldBefore = TimeSpan.FromDays(60);

    /// <summary>Those on which days are counted.</summary>
    static readonly EVENTMANEGE_TABTYPE[] Boards =
        [EVENTMANEGE_TABTYPE.ATTENDANCE, EVENTMANEGE_TABTYPE.EVENT_ATTENDANCE, EVENTMANEGE_TABTYPE.ATTENDANCE_USER_CRITERION];

    /// <summary>The first tab is the pattern.</summary>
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

    /// <summary>The player has turned to a tab by hand, and isn't taken from there to see today's stamps.</summary>
    bool isBrowsing;
    bool isClaiming;

    /// <summary>Fetches what waits, and then shows the stamps.</summary>
    Routine? presents;

    /// <summary>Whose presents were looked for; none while the window is still opening.</summary>
    DateTime? day;

    /// <summary>A present has come, and the player hasn't read yet where it is.</summary>
    bool isUntold;

    /// <summary>Something was bought, and what it has brought still lies in front.</summary>
    bool isStale;
    SecondHand clock;

    /// <summary>The minute for which the offers are right.</summary>
    int minute;

    static ShopEventManager Events => ShopEventManager.Instance;

    static DailyLoginRewardManager Days => DailyLoginRewardManager.Instance;

    public override void OnEnter(Metadata? metadata)
    {
        (Events.isOpened, minute) = (true, ServerClock.GetCurrentTime().Minute);
        SetToggle();
        m_NotToday.Active = !Events.IsShowToday();
        int wanted = metadata.Get("TapIndex", 0);
        SetTab(HasTab(wanted) ? wanted : Events.GetOpenTabFirst(metadata.Get("TapStart", EVENTMANEGE_TABTYPE.ATTENDANCE)));
        ShowTimes();
        (day, isClaiming) = (null, Days.IsDue || Days.IsCareDue);
        base.OnEnter(metadata);
        StartRoutine(ScrollToTab());
    }

    /// <summary>The chosen tab may lie below the others. As soon as they have their places, it is brought into view.</summary>
    IEnumerator ScrollToTab()
    {
        yield return null;
        ScrollView list = mainToggleRoot.GetAbove<ScrollView>()!;
        list.Offset = list.Range * (tabs.FindIndex(tab => tab.Row.tapSlotIndex == currToggle) / MathF.Max(tabs.Count - 1, 1f));
    }

    bool HasTab(int slot) => tabs.Exists(tab => tab.Row.tapSlotIndex == slot);

    void SetToggle()
    {
        List<ShopEventData> rows =
            [.. Events.GetListTapIndex().Order().Select(Events.GetRemainTimeByTapIndex).OfType<ShopEventData>().Where(IsShown)];
        tabs = UIUtil.ResizeChildren<UI_EventManageTapCell>(mainToggleRoot.Transform, rows.Count)[..rows.Count];
        for (int i = 0; i < rows.Count; i++) tabs[i].SetInfo(rows[i]);
    }

    static bool IsShown(ShopEventData row) => row.Tabtype switch
    {
        EVENTMANEGE_TABTYPE.ATTENDANCE => Days.GetMonth().Count > 0,
        EVENTMANEGE_TABTYPE.EVENT_ATTENDANCE => Days.HasEvent,
        EVENTMANEGE_TABTYPE.ATTENDANCE_USER_CRITERION => Days.HasCare,
        EVENTMANEGE_TABTYPE.BIRDIE_STAMP => row.IsWithInPeriod(),
        EVENTMANEGE_TABTYPE.PACKAGE or EVENTMANEGE_TABTYPE.PACKAGE_COSTUME =>
            row.IsWithInPeriod() && Events.CheckShopItemComplete(row.tapSlotIndex),
        EVENTMANEGE_TABTYPE.DIRECTPAGE or EVENTMANEGE_TABTYPE.GLOBAL => row.IsWithInPeriod() && row.LeadsAway,
        _ => false,
    };

    /// <summary>Turns to a tab that the player has touched.</summary>
    public void ChooseTab(int slot)
    {
        isBrowsing = true;
        SetTab(slot);
    }

    /// <summary>A tab that isn't there any more leads to the first one.</summary>
    public void SetTab(int slot)
    {
        UI_EventManageTapCell? chosen = tabs.Find(tab => tab.Row.tapSlotIndex == slot) ?? tabs.FirstOrDefault();
        if (chosen is null) return;
        currToggle = chosen.Row.tapSlotIndex;
        foreach (UI_EventManageTapCell tab in tabs) tab.SetChosen(tab == chosen);
        ShowBoard(chosen.Row);
        birdieStampPanel.Object.Active = chosen.Row.Tabtype == EVENTMANEGE_TABTYPE.BIRDIE_STAMP;
        if (birdieStampPanel.Object.Active) birdieStampPanel.Init(chosen.Row.shopID);
        ShowOffers(chosen.Row);
        uiEventManagePanelDirectPage.Object.Active = chosen.Row.Tabtype is EVENTMANEGE_TABTYPE.DIRECTPAGE or EVENTMANEGE_TABTYPE.GLOBAL;
        if (uiEventManagePanelDirectPage.Object.Active) uiEventManagePanelDirectPage.SetInfo(chosen.Row);
    }

    /// <summary>Weeks look alike, whatever they are for.</summary>
    void ShowBoard(ShopEventData row)
    {
        dailyPopupPanel.Object.Active = row.Tabtype == EVENTMANEGE_TABTYPE.ATTENDANCE;
        eventPopupPanel.Object.Active = row.Tabtype is EVENTMANEGE_TABTYPE.EVENT_ATTENDANCE
            or EVENTMANEGE_TABTYPE.ATTENDANCE_USER_CRITERION;
        if (row.Tabtype == EVENTMANEGE_TABTYPE.ATTENDANCE) dailyPopupPanel.Show(row, Days.GetMonth(), Days.LoginCount, Days.IsDue);
        else if (row.Tabtype == EVENTMANEGE_TABTYPE.EVENT_ATTENDANCE)
            eventPopupPanel.Show(row, Days.GetEvent(), Days.EventLoginCount, Days.IsDue);
        else if (eventPopupPanel.Object.Active) eventPopupPanel.Show(row, Days.GetCare(), Days.CareLoginCount, Days.IsCareDue);
    }

    void ShowOffers(ShopEventData row)
    {
        List<CCashShopItemData> offers = row.Tabtype == EVENTMANEGE_TABTYPE.PACKAGE
            ? Events.GetShopItemDatas(row.tapSlotIndex, isInTime: true) : [];
        List<ShopEventData> outfits = row.Tabtype == EVENTMANEGE_TABTYPE.PACKAGE_COSTUME
            ? Events.GetEventDataByTapIndex(row.tapSlotIndex, isInTime: true) : [];
        costumePackagePanel.Object.Active = outfits.Count > 0;
        bool isOne = offers.Count == 1 || offers.Count > 0 && row.panelType is EVENTMANEGE_PANEL_TYPE.NORMAL
            or EVENTMANEGE_PANEL_TYPE.NORMAL_PERIOD;
        uiEventManagePanelSingleNormal.Object.Active = isOne;
        m_Packs.Active = offers.Count > 0 && !isOne;
        m_PacksTitle.TextKey = row.stringTitle;
        row.Paint(m_PacksTitle);
        if (outfits.Count > 0) costumePackagePanel.SetCostumePanelInfo(outfits);
        if (isOne) uiEventManagePanelSingleNormal.SetInfo(offers.Find(offer => offer.m_itemID == row.shopID) ?? offers[0]);
        else if (offers.Count > 0) uiEventManagePanelListCell.Show(offers, resetPosition: false);
    }

    public override void OnEnterAnimationFinishCallback(Metadata? metadata)
    {
        base.OnEnterAnimationFinishCallback(metadata);
        day = DailyLoginRewardManager.CertainDay;
        if (isClaiming) presents = StartRoutine(TakePresents());
    }

    /// <summary>
    /// Fetches what waits, and then stamps today on each board on which it counted. What is refused stays for the next time.
    /// </summary>
    IEnumerator TakePresents()
    {
        int[] before = Counts;
        if (Days.IsDue) yield return Network.GAME_REQ_DAILY_LOGIN_COMPLETE().UntilAnswered();
        if (Days.IsCareDue) yield return Network.GAME_REQ_USER_CRITERION_LOGIN().UntilAnswered();
        int[] now = Counts;
        (isClaiming, isUntold) = (false, !now.SequenceEqual(before));
        for (int i = 0; i < now.Length; i++)
        {
            if (now[i] == before[i] || tabs.Find(tab => tab.Row.Tabtype == Boards[i]) is not { } board) continue;
            if (isBrowsing && currToggle != board.Row.tapSlotIndex) continue;
            SetTab(board.Row.tapSlotIndex);
            yield return ScrollToTab();
            isUntold = false;
            yield return (i == 0 ? dailyPopupPanel : eventPopupPanel).Stamp(now[i]);
        }
        if (isUntold) UIWindowManager.Instance?.ShowInstancePopup(UI_LoginBoard.WhereItIs);
        isUntold = false;
    }

    static int[] Counts => [Days.LoginCount, Days.EventLoginCount, Days.CareLoginCount];

    protected override void OnFrame()
    {
        if (isStale && IsInFront) Refresh();
        if (!clock.Ticks()) return;
        if (day is { } known && known != DailyLoginRewardManager.CertainDay && !isClaiming && IsInFront) BeginDay();
        ShowTimes();
        if (ServerClock.GetCurrentTime().Minute is var now && now == minute) return;
        minute = now;
        Changes.Mark(); // what is on offer, and for how long, as in the shops
    }

    /// <summary>A player who has waited here for the next present gets it at once.</summary>
    void BeginDay()
    {
        (day, isClaiming) = (DailyLoginRewardManager.CertainDay, Days.IsDue || Days.IsCareDue);
        SetToggle();
        SetTab(currToggle);
        if (isClaiming) presents = StartRoutine(TakePresents());
    }

    bool IsInFront => UIWindowManager.Instance?.UppermostPopup == this;

    void ShowTimes()
    {
        TimeSpan left = ServerClock.GetRemainTime(ServerClock.GetResetTime(eTIME_RESET_CONTENT.DAILY_LOGIN));
        dailyPopupPanel.ShowTime(left);
        eventPopupPanel.ShowTime(left);
        foreach (UI_EventManageTapCell tab in tabs) tab.OnUpdate();
        if (!isClaiming && tabs.Find(tab => tab.Row.tapSlotIndex == currToggle) is { } chosen
            && chosen.Row.IsShowRemainTimeSpan() <= TimeSpan.Zero) EndTab();
    }

    /// <summary>What the player looks at is over, and so is any question whether to buy it.</summary>
    void EndTab()
    {
        foreach (UIPopupBase? question in (ReadOnlySpan<UIPopupBase?>)
            [Windows.GetPopup<UI_NeedMoney>(), Windows.GetPackage(), Windows.GetPopup<UI_CostumeSetPopup>(),
                Windows.GetPopup<UIPopupBuyItem>()])
            question?.OnClose();
        UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetText("POPUP_END"));
        OnClose();
    }

    void Refresh()
    {
        isStale = false;
        SetTab(currToggle);
    }

    /// <summary>The player shall see how a stamp comes onto its card.</summary>
    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        if (IsInFront) Refresh();
        else isStale = true;
    }

    /// <summary>A player who doesn't wait for the stamp reads behind the board where the present is.</summary>
    public override void OnExit()
    {
        base.OnExit();
        if (isUntold) LateNews.WhenFree(UI_LoginBoard.WhereItIs);
        isUntold = false;
    }

    /// <summary>The board closes once it isn't wanted any more today.</summary>
    public void OnToggleNotTodayShow()
    {
        Events.SetNotToday(Events.IsShowToday());
        m_NotToday.Active = !Events.IsShowToday();
        if (m_NotToday.Active) StartRoutine(CloseWithPrize());
    }

    IEnumerator CloseWithPrize()
    {
        yield return Wait.Until(() => !isClaiming && presents is not { Done: false });
        if (m_NotToday.Active) OnClose();
    }

    /// <summary>Nobody leaves without today's prize.</summary>
    public override void OnClose()
    {
        if (!isClaiming) base.OnClose();
    }
}
