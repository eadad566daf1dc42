namespace Q4;

/// <summary>The tickets of the fairs.</summary>
public sealed class EventModeTicketMgr : Singleton<EventModeTicketMgr>
{
    readonly Dictionary<int, int> counts = [];

    public int GetTicketCount(int ticketId) => counts.GetValueOrDefault(ticketId);

    public void SetTicketCount(int ticketId, int count) => counts[ticketId] = count;

    public void AddTicketCount(int ticketId, int count) => SetTicketCount(ticketId, GetTicketCount(ticketId) + count);

    /// <summary>The ticket of the chosen fair; null while none is chosen.</summary>
    public EventModeTicketTable? TicketInfo { get; private set; }
}
