namespace NetMessage;

/// <summary>Tickets of an event mode.</summary>
public class EVENT_MODE_TICKET_INFO
{
    public byte cnt; // tickets held
    public DBTIMESTAMP lastChargedTime = new(); // last ticket recharge
}
