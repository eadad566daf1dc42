namespace Q4;

/// <summary>
/// The tickets of the fairs. The server sends how many there were when the last one arrived; later ones are calculated on request, without
/// a timer.
/// </summary>
public sealed class EventModeTicketMgr : Singleton<EventModeTicketMgr>
{
    readonly Dictionary<int, EVENT_MODE_TICKET_FULL_INFO> tickets = [];

    /// <summary>The ticket of the chosen fair; null while none is chosen.</summary>
    public EventModeTicketTable? TicketInfo { get; set; }

    int CurrentTicketId => TicketInfo?.id ?? 0;

    public void SetRemainTicketInfo(EVENT_MODE_TICKET_FULL_INFO info) => tickets[info.id] = info;

    public int GetMaxTicketCount(int id) => Fairs.GetTickeInfo(id)?.charge_max ?? 0;

    /// <summary>If the server hasn't sent a number, the player has the maximum.</summary>
    public int GetTicketCount(int id)
    {
        if (Fairs.GetTickeInfo(id) is not { } row) return 0;
        if (!tickets.TryGetValue(id, out EVENT_MODE_TICKET_FULL_INFO? info)) return row.charge_max;
        if (info.cnt >= row.charge_max) return info.cnt;
        double newTickets = Math.Max(0.0, GetTimeSinceCharge(info).TotalMinutes / Math.Max(row.charge_time, 1));
        return (int)Math.Min(info.cnt + newTickets, row.charge_max);
    }

    static TimeSpan GetTimeSinceCharge(EVENT_MODE_TICKET_FULL_INFO info) =>
        ServerClock.GetCurrentTime() - TimeManager.SetTime(info.lastChargedTime);

    public bool IsFullCount(int id) => GetTicketCount(id) >= GetMaxTicketCount(id);

    public void SetTicketCount(int id, int count)
    {
        if (tickets.TryGetValue(id, out EVENT_MODE_TICKET_FULL_INFO? info)) info.cnt = (byte)Math.Clamp(count, 0, byte.MaxValue);
    }

    public void AddTicketCount(int id, int count)
    {
        if (tickets.TryGetValue(id, out EVENT_MODE_TICKET_FULL_INFO? info)) SetTicketCount(id, info.cnt + count);
    }

    /// <summary>The time until the next ticket arrives.</summary>
    public TimeSpan GetRemainTime(int id)
    {
        if (Fairs.GetTickeInfo(id) is not { charge_time: > 0 } row || !tickets.TryGetValue(id, out EVENT_MODE_TICKET_FULL_INFO? info))
            return TimeSpan.Zero;
        int secondsPerTicket = row.charge_time * 60;
        return TimeSpan.FromSeconds(secondsPerTicket - (int)(Math.Max(GetTimeSinceCharge(info).TotalSeconds, 0.0) % secondsPerTicket));
    }

    /// <summary>The time until the last missing ticket arrives. Negative if it already has; MinValue if none was missing.</summary>
    public TimeSpan GetTimeUntilFull(int id) =>
        Fairs.GetTickeInfo(id) is { } row && tickets.TryGetValue(id, out EVENT_MODE_TICKET_FULL_INFO? info) && info.cnt < row.charge_max
            ? TimeSpan.FromMinutes((row.charge_max - info.cnt) * row.charge_time) - GetTimeSinceCharge(info) : TimeSpan.MinValue;

    public int GetCurTicketCount() => GetTicketCount(CurrentTicketId);

    public int GetCurMaxTicketCount() => GetMaxTicketCount(CurrentTicketId);

    public void SetCurTicketCount(int count) => SetTicketCount(CurrentTicketId, count);

    public void AddTicketCount(int count) => AddTicketCount(CurrentTicketId, count);
}
