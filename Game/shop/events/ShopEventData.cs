namespace Q4;

/// <summary>A row of the events board: what its tab shows, to whom, and when.</summary>
public sealed class ShopEventData
{
    [ExcelKey("TAP_TYPE")] public EVENTMANEGE_TABTYPE Tabtype;

    /// <summary>Several rows may share a tab.</summary>
    [ExcelKey("TAP_INDEX")] public int tapSlotIndex;
    [ExcelKey("TAP_TITLE")] public string stringTitle = "";
    [ExcelKey("ACTIVE")] public bool active;

    /// <summary>Whether the tab stays when everything on it is sold out.</summary>
    [ExcelKey("AUTO_OFF")] public bool soldOutAutoOff;

    /// <summary>The languages for which it is shown; "!eng" is for all others.</summary>
    [ExcelKey("COUNTRY_TYPE")] public string stringCountry = "";
    [ExcelKey("CHAR_TYPE")] public eCHAR_TYPE charType;

    /// <summary>The offer, or the rule for stamps.</summary>
    [ExcelKey("SHOP_ID")] public int shopID;
    [ExcelKey("START_DAY")] public string stringStartTime = "";
    [ExcelKey("END_DAY")] public string stringEndTime = "";
    /// <summary>Whether the tab shows packages side by side, or a single large one.</summary>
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

    /// <summary>The background picture of a tab that leads to another menu.</summary>
    [ExcelKey("BG_IMG")] public string panelBGImagestring = "";

    /// <summary>
    /// The menu to which such a tab leads, and what to open there; or WEB and the address of a page. The second destination has its own
    /// button.
    /// </summary>
    [ExcelKey("DIRECT_PAGE_TYPE")] public string stringGotoPage = "";
    [ExcelKey("DIRECT_TAB_TYPE")] public string gotoPageTab = "";
    [ExcelKey("DIRECT_PAGE_TYPE2")] public string stringGotoPageSub = "";
    [ExcelKey("DIRECT_TAB_TYPE2")] public string gotoPageTabSub = "";

    List<GameOptionManager.eLanguage> OpenCountry => field ??=
        stringCountry == "" ? [] : pv.XMLUtil.StringToEnums<GameOptionManager.eLanguage>(stringCountry.ToLowerInvariant(), ',', '|');

    static DateTime Now => ServerClock.GetCurrentTime();

    /// <summary>The earliest and latest possible dates replace those that the table leaves open.</summary>
    public (DateTime Start, DateTime End) Times => (m_SeasonSale > 0 ? CCashShop.GetSeasonTime(m_SeasonSale)
        : Shop.GetSaleTime(m_SaleControl, stringStartTime, stringEndTime)) is var (start, end)
        && Tabtype == EVENTMANEGE_TABTYPE.ATTENDANCE_USER_CRITERION && CareEndTime > start && CareEndTime < end ? (start, CareEndTime)
        : (start, end);

    bool IsForReturningPlayer => Tabtype == EVENTMANEGE_TABTYPE.ATTENDANCE_USER_CRITERION && Login.careType == eUSER_CRITERION_TYPE.RETURN;

    /// <summary>The tab's name, and the texts on the board. Returning players have their own texts.</summary>
    public string TabTitle => IsForReturningPlayer ? "ATTENDANCE_TAB_02" : stringTitle;

    /// <inheritdoc cref="TabTitle"/>
    public (string Title, string Text) BoardTexts =>
        IsForReturningPlayer ? ("ATTENDANCE_TITLE_02", "ATTENDANCE_DESC_02")
        : (descriptionText, description_SubText.FirstOrDefault() ?? "");

    /// <summary>Applies the colours of this row to the texts on the board.</summary>
    public void ApplyColors(Text title, Text? description = null)
    {
        ApplyColors(title, descriptionTextColor, descriptionTextOutline);
        if (description is not null)
            ApplyColors(description, description_SubTextColor.FirstOrDefault(), description_SubTextOutline.FirstOrDefault());
    }

    static void ApplyColors(Text text, string? color, string? outline)
    {
        pv.XMLUtil.ParseColor32(color, out Color textColor);
        pv.XMLUtil.ParseColor32(outline, out Color outlineColor);
        (text.Color, text.Outline) = (textColor, outlineColor.A > 0f ? outlineColor : null);
    }

    /// <summary>When the special care for a new or returning player ends.</summary>
    static DateTime CareEndTime => TimeManager.SetTime(Login.careEndTime);

    public DirectPage MainPage => new(stringGotoPage, gotoPageTab);

    public DirectPage AlternativePage => new(stringGotoPageSub, gotoPageTabSub);

    /// <summary>Whether it leads to something that the player has unlocked.</summary>
    public bool HasOpenPage =>
        Tabtype is EVENTMANEGE_TABTYPE.DIRECTPAGE or EVENTMANEGE_TABTYPE.GLOBAL && (MainPage.IsOpen || AlternativePage.IsOpen);

    public CCashShopItemData? GetShopItemData() => Shop.GetItem(shopID);

    /// <summary>
    /// Whether it is of interest to the player: an outfit must be for one of the player's golfers and not be complete yet, and the weekly
    /// board must still have prizes. Everything else is of interest to everybody.
    /// </summary>
    public bool IsRelevant => Tabtype switch
    {
        EVENTMANEGE_TABTYPE.PACKAGE_COSTUME => Golfers.hasCharacterSlotFormal(charType) && GetShopItemData() is { } outfit
            && !UI_CostumeBox.IsOwned(UI_CostumeBox.GetAllLuckyBoxData(outfit.m_rewardTypeID)),
        EVENTMANEGE_TABTYPE.EVENT_ATTENDANCE => DailyRewards.HasEvent,
        _ => true,
    };

    public bool CheckCountry() => OpenCountry.Count == 0 || OpenCountry.Contains(Options.Language);

    public bool IsWithInPeriod() => Times is var (start, end) && start <= Now && Now < end;

    /// <summary>The remaining time: zero before the start and after the end, and the longest possible time if there is no end.</summary>
    public TimeSpan IsShowRemainTimeSpan() =>
        !IsWithInPeriod() ? TimeSpan.Zero : Times.End == DateTime.MaxValue ? TimeSpan.MaxValue : Times.End - Now;
}
