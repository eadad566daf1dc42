namespace NetMessage;

public class CLUB_WAR_USER_SCORE_WITH_CLUB
{
    public long clubUniqueId;
    public CLUB_WAR_USER_SCORE userScoreInfo = new();
    public byte playCount;
}
