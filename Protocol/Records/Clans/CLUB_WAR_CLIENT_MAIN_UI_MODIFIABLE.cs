namespace NetMessage;

public class CLUB_WAR_CLIENT_MAIN_UI_MODIFIABLE
{
    public CLUB_WAR_SUMMARY_CLUB myClub = new();
    public CLUB_WAR_SUMMARY_CLUB opponentClub = new();
    public List<CLUB_WAR_CLIENT_STAGE_USER_SCORE> stageScores = [];
}
