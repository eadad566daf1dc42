namespace NetMessage;

public class CLUB_WAR_CLIENT_USER_SCORE
{
    public CLUB_WAR_USER_SCORE_RANK userScoreRank = new();
    public char[] teamName = new char[30];
}
