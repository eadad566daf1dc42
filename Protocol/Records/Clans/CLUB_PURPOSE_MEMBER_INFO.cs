namespace NetMessage;

public class CLUB_PURPOSE_MEMBER_INFO
{
    public long vexaKey;
    public int purposeCount;
    public bool isReward;
}
