namespace NetMessage;

public class CLUB_WAR_RANK
{
    public long rank;
    public int ladderPoint;
    public CLUB_WAR_CLUB_BASIC clubInfo = new();
}
