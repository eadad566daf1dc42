namespace NetMessage;

public class CLUB_WAR_CLIENT_RESULT_UI_GAME
{
    public CLUB_WAR_CLUB_BASIC myClubInfo = new();
    public CLUB_WAR_CLUB_BASIC opponentClubInfo = new();
    public short myClubScore;
    public short opponentClubScore;
    public int prevLadderPoint;
    public int curLadderPoint;
    public List<ITEM_INFO> rewards = [];
}
