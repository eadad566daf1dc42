namespace NetMessage;

public class CLUB_WAR_USER_SCORE
{
    public long userVexaKey;
    public eCHAR_TYPE charType;
    public short score;
    public ushort birdPoint;
}
