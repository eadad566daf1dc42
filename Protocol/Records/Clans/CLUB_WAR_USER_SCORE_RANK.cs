namespace NetMessage;

public class CLUB_WAR_USER_SCORE_RANK
{
    public CLUB_WAR_USER_SCORE_WITH_CLUB userClubScore = new();
    public short rank;
    public short rankPoint;
}
