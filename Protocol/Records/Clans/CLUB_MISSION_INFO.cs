namespace NetMessage;

/// <summary>One clan co-op mission's progress.</summary>
public class CLUB_MISSION_INFO
{
    public int missionGroupSub;
    public int missionCount;
    public int missionTmp; // third value of the mission line
}
