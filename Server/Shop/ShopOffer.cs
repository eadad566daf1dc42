namespace Plumefrolic.Server;

/// <summary>An offer from the shop's table.</summary>
sealed record ShopOffer
{
    public required int Id { get; init; }

    public required (byte Page, byte Category, byte Slot) SlotKey { get; init; }

    public required eITEM_TAB Tab { get; init; }

    public required Payment Price { get; init; }

    public required Payment Goods { get; init; }

    /// <summary>What the player gets in addition.</summary>
    public required IReadOnlyList<Payment> Bonus { get; init; }

    /// <summary>The grade of ranked matches that a player needs for this offer.</summary>
    public required eMATCH_GRADE Grade { get; init; }

    /// <summary>Offers of the same group share a purchase limit.</summary>
    public required int LimitGroup { get; init; }

    public required int ResetId { get; init; }

    public required PurchaseLimit PurchaseLimit { get; init; }

    /// <summary>The id of the price in tickets; 0 for an offer that takes none.</summary>
    public required int TicketPriceId { get; init; }

    public required SaleTimes Times { get; init; }

    /// <summary>Whether the offer only leads to a board, and can't be bought.</summary>
    public required bool IsLinkOnly { get; init; }

    /// <summary>Whether the offer requires a full row of flags, and uses them up.</summary>
    public bool UsesFlags => KeyBox.Is(Price.Kind, Goods.Kind);

    public eSHOP_CATEGORY Category => (eSHOP_CATEGORY)SlotKey.Category;

    public static ShopOffer Read(TableRow row) => new()
    {
        Id = row.Int("ID"),
        SlotKey = ((byte)Enum.Parse<eSHOP_PAGE>(row.Text("PAGE")), (byte)Enum.Parse<eSHOP_CATEGORY>(row.Text("CATEGORY_1")),
            (byte)row.Int("SLOT")),
        Tab = Enum.Parse<eITEM_TAB>(row.Text("CATEGORY_2")),
        Price = Prices.Of(row, "IN_TYPE", "IN_TYPE_ID", "IN_NCOUNT"),
        Goods = Prices.Of(row, "OUT_TYPE", "OUT_TYPE_ID", "OUT_NCOUNT"),
        Bonus = [.. new[] { Prices.Of(row, "BONUS_TYPE", "BONUS_TYPE_ID", "BONUS_NCOUNT"),
            Prices.Of(row, "BONUS_TYPE_2", "BONUS_TYPE_ID_2", "BONUS_NCOUNT_2") }
            .Where(static bonus => bonus.Kind != eITEM_TYPE.NONE)],
        Grade = Enum.Parse<eMATCH_GRADE>(row.Text("GRADE")),
        LimitGroup = row.Int("LIMT_GROUP"),
        ResetId = row.Int("TIME_RESET"),
        PurchaseLimit = new PurchaseLimit(Enum.Parse<eRESET_TYPE>(row.Text("STYLE")), row.Int("STYLE_VALUE"))
        {
            MaxCount = row.Int("ACCOUNT_LIMIT"), HoursBetween = row.Int("TIME_LIMIT"),
        },
        TicketPriceId = row.Int("TICKET_REF"),
        Times = new SaleTimes(row.Text("START_DAY"), row.Text("END_DAY"), row.Int("SALE_CONTROL")) { Season = row.Int("SEASON_SALE") },
        IsLinkOnly = row.Text("POPUP_TAP_TYPE") != "NONE",
    };
}
