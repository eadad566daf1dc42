namespace NetMessage;

/// <summary>A member's account key and team name, for record lists.</summary>
public class CLUB_WAR_MEMBER_NAME
{
    public long userVexaKey;
    public char[] teamName = new char[30];
}
