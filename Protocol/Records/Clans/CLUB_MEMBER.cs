namespace NetMessage;

/// <summary>One member of the player's clan.</summary>
public class CLUB_MEMBER
{
    public long vexaKey;
    public char[] teamName = new char[30];
    public byte position; // position in the clan (eCLUB_POSITION value)
    public int score;
    public bool logOnStatus;
    public DBTIMESTAMP lastLoginDate = new();
    public int missionPeriodId; // co-op mission period the member takes part in
}
