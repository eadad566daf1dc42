namespace NetMessage;

/// <summary>One season pass mission.</summary>
public class BIRDIE_PASS_MISSION_INFO
{
    public int missionID;
    public int missionCount;
    public DBTIMESTAMP missionCompleteTime = new();
}
