namespace Q4;

/// <summary>The fairs that come and go. There are none yet.</summary>
public sealed class EventModeManager : Singleton<EventModeManager>
{
    public EventModeTicketTable? GetTickeInfo(int ticketId) => null;
}
