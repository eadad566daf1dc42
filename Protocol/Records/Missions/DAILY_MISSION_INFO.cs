namespace NetMessage;

/// <summary>One event daily mission.</summary>
public class DAILY_MISSION_INFO
{
    public int missionID;
    public bool isMissionComplete;
    public byte missionCount;
    public DBTIMESTAMP completeMissionDate = new();
}
