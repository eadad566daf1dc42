namespace Q4;

/// <summary>The fairs that come and go: what there is at each, and how far the player has come.</summary>
public sealed partial class EventModeManager : Singleton<EventModeManager>
{
    const int PlaceCount = (int)eEVENTMODE_MENU_TYPE.MAX;

    readonly Dictionary<int, EventModeTicketTable> tickets = [];
    readonly Dictionary<int, EventModeSkinTable> skins = [];
    ILookup<int, EventModeRuleTable> rules = Enumerable.Empty<EventModeRuleTable>().ToLookup(static rule => rule.group_id);
    ILookup<int, EventModeShopTable> goods = Enumerable.Empty<EventModeShopTable>().ToLookup(static offer => offer.event_id);
    ILookup<int, EventModeStageTable> stages = Enumerable.Empty<EventModeStageTable>().ToLookup(static stage => stage.event_id);

    static DateTime Now => ServerClock.GetCurrentTime();

    /// <summary>In the order in which they are shown.</summary>
    public IReadOnlyList<EventModeScheduleTable> GetScheduleTableList { get; private set; } = [];

    /// <summary>The fair that the player visits.</summary>
    public EventModeScheduleTable? CurrentTable { get; private set; }

    /// <summary>The game that the player has picked, or plays.</summary>
    public EventModeStageTable? CurrentStageTable { get; set; }

    public void Parse()
    {
        foreach (EventModeTicketTable ticket in BinaryParser.StartLoadData<EventModeTicketTable>("EVENT_MODE_TICKET_TABLE_data"))
            tickets.TryAdd(ticket.id, ticket);
        foreach (EventModeSkinTable skin in BinaryParser.StartLoadData<EventModeSkinTable>("EVENT_MODE_SKIN_TABLE_data"))
            skins.TryAdd(skin.group_id, skin);
        GetScheduleTableList = [.. BinaryParser.StartLoadData<EventModeScheduleTable>("EVENT_MODE_SCHEDULE_TABLE_data")
            .OrderBy(static fair => fair.index)];
        rules = BinaryParser.StartLoadData<EventModeRuleTable>("EVENT_MODE_RULE_TABLE_data").ToLookup(static rule => rule.group_id);
        goods = BinaryParser.StartLoadData<EventModeShopTable>("EVENT_MODE_SHOP_TABLE_data").ToLookup(static offer => offer.event_id);
        stages = BinaryParser.StartLoadData<EventModeStageTable>("EVENT_MODE_STAGE_TABLE_data").ToLookup(static stage => stage.event_id);
    }

    /// <summary>The fairs that aren't over. Guests own no tokens, so they see none.</summary>
    public IReadOnlyList<EventModeScheduleTable> GetVisibleFairs() =>
        Login.teamName == "" ? [] : [.. GetScheduleTableList.Where(static fair => fair.GetState(Now) != eEVENTMODE_STATE.CLOSE)];

    /// <summary>Null if the fair's data is incomplete.</summary>
    EventModeRuleTable? FindRule(int group, eEVENTMODE_MENU_TYPE place) =>
        rules[group].Count() == PlaceCount ? rules[group].ElementAt((int)place) : null;

    EventModeRuleTable? FindCurrentRule(eEVENTMODE_MENU_TYPE place) => CurrentTable is { } fair ? FindRule(fair.group_id, place) : null;

    /// <summary>The fair that a menu belongs to.</summary>
    public EventModeScheduleTable? GetScheduleTable(eMENU_MODE menu) =>
        GetScheduleTableList.FirstOrDefault(fair => rules[fair.group_id].Any(rule => rule.menu_id == menu));

    public void SetSelectedTable(EventModeScheduleTable fair)
    {
        CurrentTable = fair;
        EventModeTicketMgr.Instance.TicketInfo = GetTickeInfo();
    }

    public EventModeTicketTable? GetTickeInfo(int ticketId) => tickets.GetValueOrDefault(ticketId);

    /// <summary>The ticket of the selected fair.</summary>
    public EventModeTicketTable? GetTickeInfo() =>
        FindCurrentRule(eEVENTMODE_MENU_TYPE.SHOP) is { } stall ? GetTickeInfo(stall.topbar_ticket_id) : null;

    /// <summary>The tickets of all open fairs.</summary>
    public IEnumerable<int> GetOpenTickets() => GetScheduleTableList.Where(static fair => fair.GetState(Now) == eEVENTMODE_STATE.OPEN)
        .Select(fair => FindRule(fair.group_id, eEVENTMODE_MENU_TYPE.SHOP)?.topbar_ticket_id ?? 0).Distinct();

    /// <summary>Opens the stall of the current fair, even if its games have closed.</summary>
    public void OpenStall()
    {
        if (GetScheduleTableList.FirstOrDefault(static fair => fair.GetState(Now) is eEVENTMODE_STATE.OPEN
            or eEVENTMODE_STATE.CLOSE_READY) is { } fair)
            Windows.ChangeMenu(GetMenuMode(fair.group_id), new Metadata { { UI_EventModeMain.OpensStall, true } });
        else Windows.ShowInstancePopup("EVENT_MODE_MESSAGE_10");
    }

    public eEVENTMODE_STATE GetCurrentState() => CurrentTable?.GetState(Now) ?? eEVENTMODE_STATE.CLOSE;

    /// <summary>Whether the games of the visited fair are open.</summary>
    public bool IsOpened() => GetCurrentState() == eEVENTMODE_STATE.OPEN;

    public eMENU_MODE GetMenuMode(int group) => FindRule(group, eEVENTMODE_MENU_TYPE.MAIN)?.menu_id ?? eMENU_MODE.CAT_GRACE_MAIN;

    public eMENU_MODE GetMainMenuMode() => GetMenuMode(CurrentTable?.group_id ?? 0);

    public eMENU_MODE GetStageMenuMode() => FindCurrentRule(eEVENTMODE_MENU_TYPE.STAGE)?.menu_id ?? eMENU_MODE.CAT_GRACE_STAGE;

    public EventModeSkinTable? GetCurrentSkinID() => CurrentTable is { } fair ? skins.GetValueOrDefault(fair.group_id) : null;

    public string GetCurStateRemainTimeString() => CurrentTable?.RemainTimeString(eTIME_FORMAT.MODE_COMMON) ?? "";

    public IReadOnlyList<EventModeStageTable> GetCurStageTableList() =>
        [.. stages[FindCurrentRule(eEVENTMODE_MENU_TYPE.STAGE)?.event_id ?? 0]];

    public IReadOnlyList<EventModeShopTable> GetCurShopTableList() => [.. goods[FindCurrentRule(eEVENTMODE_MENU_TYPE.SHOP)?.event_id ?? 0]];

    /// <summary>The goods on the stall.</summary>
    public IReadOnlyList<CCashShopItemData> GetGoods() =>
        [.. GetCurShopTableList().Select(static offer => Shop.GetItem(offer.shop_id)).OfType<CCashShopItemData>()];

    /// <summary>The kinds of token that the stall accepts, each once.</summary>
    public IReadOnlyList<int> GetTokens() =>
        [.. GetGoods().Select(static offer => offer.m_needId).Where(static token => token > 0).Distinct()];

    /// <summary>How many of a token the player has.</summary>
    public static int GetEventModeCash(int token) => Inventory.GetHaveTicketCount(token);
}
