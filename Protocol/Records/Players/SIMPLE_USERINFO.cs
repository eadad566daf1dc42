namespace NetMessage;

/// <summary>A player's account key and team name.</summary>
public class SIMPLE_USERINFO
{
    public long userVexaKey;
    public char[] teamName = new char[30];
}
