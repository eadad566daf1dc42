namespace NetMessage;

/// <summary>One bingo mission.</summary>
public class BINGO_MISSION_INFO
{
    public int missionCount;
    public bool isRewarded;
}
