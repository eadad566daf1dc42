namespace NetMessage;

/// <summary>One time event with chargeable rewards.</summary>
public class REWARD_TIME_EVENT_INFO
{
    public int eventId;
    public int rewardableCount; // rewards that can be taken now
    public DBTIMESTAMP lastChargedTime = new();
}
