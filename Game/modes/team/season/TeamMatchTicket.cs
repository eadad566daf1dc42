using System.Globalization;

namespace Plumefrolic;

/// <summary>The ticket for a match. Some are free each day, and a few more can be bought.</summary>
public sealed class TeamMatchTicket
{
    [ExcelKey("TICKET_ID")] public int id;
    [ExcelKey("TICKET_RESET_TIME")] public string str_reset_time = "";
    [ExcelKey("TICKET_RESET_COUNT")] public int reset_count;

    /// <summary>The number of tickets sold for gold. After those, <see cref="buy_limit_cash"/> tickets are sold for gems.</summary>
    [ExcelKey("TICKET_BUY_GOLD_LIMITE")] public int buy_limit_gold;

    [ExcelKey("TICKET_BUY_CASH_LIMITE")] public int buy_limit_cash;
    [ExcelKey("TICKET_BUY_GOLD_COST")] public int buy_cost_gold;
    [ExcelKey("TICKET_BUY_CASH_COST")] public int buy_cost_cash;

    public TimeSpan reset_time => TimeSpan.TryParse(str_reset_time, CultureInfo.InvariantCulture, out TimeSpan time) ? time : TimeSpan.Zero;

    public int BuyTicketTotalLimit => buy_limit_gold + buy_limit_cash;
}
