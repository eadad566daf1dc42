namespace NetMessage;

public class CLUB_MISSION_LOG
{
    public int missionGroupSub;
    public int missionCount;
    public DBTIMESTAMP achievedTime = new();
}
