namespace NetMessage;

/// <summary>One daily mission.</summary>
public class MISSION_DAILY_INFO
{
    public int missionID;
    public bool isComplete;
    public int missionCount;
    public DBTIMESTAMP startDate = new(); // start of the mission period
}
