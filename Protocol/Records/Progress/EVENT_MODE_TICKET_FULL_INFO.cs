namespace NetMessage;

/// <summary>Tickets of one event mode, with the event id.</summary>
public class EVENT_MODE_TICKET_FULL_INFO : EVENT_MODE_TICKET_INFO
{
    public int id;
}
