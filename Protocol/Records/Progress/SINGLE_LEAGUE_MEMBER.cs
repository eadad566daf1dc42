namespace NetMessage;

/// <summary>One member of a single league.</summary>
public class SINGLE_LEAGUE_MEMBER
{
    public long userVexaKey;
    public char[] teamName = new char[30];
}
