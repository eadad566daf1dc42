namespace NetMessage;

/// <summary>One owned ticket stack.</summary>
public class TICKET_INFO
{
    public long itemUniqueId;
    public int itemId;
    public int itemCount;
}
