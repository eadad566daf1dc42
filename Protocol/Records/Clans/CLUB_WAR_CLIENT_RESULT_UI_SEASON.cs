namespace NetMessage;

public class CLUB_WAR_CLIENT_RESULT_UI_SEASON
{
    public CLUB_WAR_CLUB_BASIC myClubInfo = new();
    public long rank;
    public short win;
    public short lose;
    public short draw;
    public int ladderPoint;
    public List<ITEM_INFO> rewards = [];
}
