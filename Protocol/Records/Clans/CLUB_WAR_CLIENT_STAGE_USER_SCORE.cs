namespace NetMessage;

public class CLUB_WAR_CLIENT_STAGE_USER_SCORE
{
    public int stageId;
    public List<CLUB_WAR_CLIENT_USER_SCORE> userScores = [];
}
