namespace Q4;

/// <summary>A ticket that lets players into a fair.</summary>
public sealed class EventModeTicketTable
{
    public string name = "";
    public string desc = "";
    public string icon = "";
}
