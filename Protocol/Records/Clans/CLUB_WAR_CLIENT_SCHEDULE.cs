namespace NetMessage;

/// <summary>The clan-war schedule with the times of the next events.</summary>
public class CLUB_WAR_CLIENT_SCHEDULE
{
    public CLUB_WAR_SCHEDULE scheduleInfo = new();
    public DBTIMESTAMP nextEventTime = new(); // time of the next period change
    public DBTIMESTAMP nextPlayEventTime = new(); // time of the next play window change
}
