namespace NetMessage;

/// <summary>Progress in one event mode, with the event id.</summary>
public class EVENT_MODE_FULL_INFO : EVENT_MODE_INFO
{
    public int id;
}
