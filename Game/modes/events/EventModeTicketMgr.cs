namespace Q4;

/// <summary>The tickets of the fairs.</summary>
public sealed class EventModeTicketMgr : Singleton<EventModeTicketMgr>
{
    /// <summary>The ticket of the chosen fair; null while none is chosen.</summary>
    public EventModeTicketTable? TicketInfo { get; private set; }
}
