namespace NetMessage;

public class CLUB_WAR_SEASON_RECORD
{
    public CLUB_WAR_SEASON seasonInfo = new();
    public long clubMatchId;
    public short score;
    public CLUB_WAR_CLUB_BASIC opppentClubInfo = new();
    public short opponentScore;
}
