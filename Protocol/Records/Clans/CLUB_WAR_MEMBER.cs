namespace NetMessage;

public class CLUB_WAR_MEMBER
{
    public long userVexaKey;
    public char[] teamName = new char[30];
    public CLUB_WAR_PLAY_COUNT playCountInfo = new();
}
