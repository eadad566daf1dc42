namespace Q4;

/// <summary>A row on the board of events: what its tab shows, for whom, and when.</summary>
public sealed class ShopEventData
{
    [ExcelKey("TAP_TYPE")] public EVENTMANEGE_TABTYPE Tabtype;

    /// <summary>Several rows may share a tab.</summary>
    [ExcelKey("TAP_INDEX")] public int tapSlotIndex;
    [ExcelKey("TAP_TITLE")] public string stringTitle = "";
    [ExcelKey("ACTIVE")] public bool active;

    /// <summary>The tab stays when all of it is sold out.</summary>
    [ExcelKey("AUTO_OFF")] public bool soldOutAutoOff;

    /// <summary>The languages for which it is shown; "!eng" is for all others.</summary>
    [ExcelKey("COUNTRY_TYPE")] public string stringCountry = "";
    [ExcelKey("CHAR_TYPE")] public eCHAR_TYPE charType;

    /// <summary>What is sold; for stamps, their rule.</summary>
    [ExcelKey("SHOP_ID")] public int shopID;
    [ExcelKey("START_DAY")] public string stringStartTime = "";
    [ExcelKey("END_DAY")] public string stringEndTime = "";
    /// <summary>Whether packages on the tab stand side by side, or only one of them, large.</summary>
    [ExcelKey("PANEL_TYPE")] public EVENTMANEGE_PANEL_TYPE panelType;

    [ExcelKey("SALE_CONTROL")] public int m_SaleControl;

    /// <summary>Shown only in the season with this number; 0 for all seasons.</summary>
    [ExcelKey("SEASON_SALE")] public int m_SeasonSale;
    [ExcelKey("PANEL_TITLE")] public string descriptionText = "";
    [ExcelKey("PANEL_TITLE_COLOR")] public string descriptionTextColor = "";
    [ExcelKey("PANEL_TITLE_OUTLINE")] public string descriptionTextOutline = "";
    [ExcelKey("PANEL_DESC")] public string[] description_SubText = [];
    [ExcelKey("PANEL_DESC_COLOR")] public string[] description_SubTextColor = [];
    [ExcelKey("PANEL_DESC_OUTLINE")] public string[] description_SubTextOutline = [];

    /// <summary>A painted place behind the words of a tab that leads elsewhere.</summary>
    [ExcelKey("BG_IMG")] public string panelBGImagestring = "";

    /// <summary>
    /// The menu to which such a tab leads, and what to open there; or WEB and a page's address. The second way stands beside the first.
    /// </summary>
    [ExcelKey("DIRECT_PAGE_TYPE")] public string stringGotoPage = "";
    [ExcelKey("DIRECT_TAB_TYPE")] public string gotoPageTab = "";
    [ExcelKey("DIRECT_PAGE_TYPE2")] public string stringGotoPageSub = "";
    [ExcelKey("DIRECT_TAB_TYPE2")] public string gotoPageTabSub = "";

    List<GameOptionManager.eLanguage> OpenCountry => field ??=
        stringCountry == "" ? [] : pv.XMLUtil.StringToEnums<GameOptionManager.eLanguage>(stringCountry.ToLowerInvariant(), ',', '|');

    static DateTime Now => ServerClock.GetCurrentTime();

    /// <summary>The earliest and the latest date of all stand for what the table leaves open.</summary>
    public (DateTime Start, DateTime End) Times => (m_SeasonSale > 0 ? CCashShop.GetSeasonTime(m_SeasonSale)
        : CCashShop.Instance.GetSaleTime(m_SaleControl, stringStartTime, stringEndTime)) is var (start, end)
        && Tabtype == EVENTMANEGE_TABTYPE.ATTENDANCE_USER_CRITERION && CareEnd > start && CareEnd < end ? (start, CareEnd) : (start, end);

    bool IsForReturned => Tabtype == EVENTMANEGE_TABTYPE.ATTENDANCE_USER_CRITERION && Login.careType == eUSER_CRITERION_TYPE.RETURN;

    /// <summary>The tab's name, and the words on the board. Those who are back are welcomed in words of their own.</summary>
    public string TabTitle => IsForReturned ? "ATTENDANCE_TAB_02" : stringTitle;

    /// <inheritdoc cref="TabTitle"/>
    public (string Title, string Text) Words =>
        IsForReturned ? ("ATTENDANCE_TITLE_02", "ATTENDANCE_DESC_02") : (descriptionText, description_SubText.FirstOrDefault() ?? "");

    /// <summary>Gives the words on the board the colours of this row.</summary>
    public void Paint(Text title, Text? lines = null)
    {
        Paint(title, descriptionTextColor, descriptionTextOutline);
        if (lines is not null) Paint(lines, description_SubTextColor.FirstOrDefault(), description_SubTextOutline.FirstOrDefault());
    }

    static void Paint(Text text, string? color, string? outline)
    {
        pv.XMLUtil.ParseColor32(color, out Color ink);
        pv.XMLUtil.ParseColor32(outline, out Color edge);
        (text.Color, text.Outline) = (ink, edge.A > 0f ? edge : null);
    }

    /// <summary>New players and those who are back are welcomed for a while.</summary>
    static DateTime CareEnd => TimeManager.SetTime(Login.careEndTime);

    public DirectPage Way => new(stringGotoPage, gotoPageTab);

    public DirectPage OtherWay => new(stringGotoPageSub, gotoPageTabSub);

    /// <summary>It leads to something that the player has come far enough for.</summary>
    public bool LeadsAway => Tabtype is EVENTMANEGE_TABTYPE.DIRECTPAGE or EVENTMANEGE_TABTYPE.GLOBAL && (Way.IsOpen || OtherWay.IsOpen);

    public CCashShopItemData? GetShopItemData() => CCashShop.Instance.GetItem(shopID);

    /// <summary>
    /// The outfit is for a golfer whom the player has, and isn't whole in his wardrobe yet; the week's board still has prizes. Anything
    /// else is news to everybody.
    /// </summary>
    public bool IsWanted => Tabtype switch
    {
        EVENTMANEGE_TABTYPE.PACKAGE_COSTUME => Golfers.hasCharacterSlotFormal(charType) && GetShopItemData() is { } outfit
            && !UI_CostumeBox.IsOwned(UI_CostumeBox.GetAllLuckyBoxData(outfit.m_rewardTypeID)),
        EVENTMANEGE_TABTYPE.EVENT_ATTENDANCE => DailyLoginRewardManager.Instance.HasEvent,
        _ => true,
    };

    public bool CheckCountry() => OpenCountry.Count == 0 || OpenCountry.Contains(Options.Language);

    public bool IsWithInPeriod() => Times is var (start, end) && start <= Now && Now < end;

    /// <summary>How long it still runs: nothing before it begins and when it is over, endless without an end.</summary>
    public TimeSpan IsShowRemainTimeSpan() =>
        !IsWithInPeriod() ? TimeSpan.Zero : Times.End == DateTime.MaxValue ? TimeSpan.MaxValue : Times.End - Now;
}
