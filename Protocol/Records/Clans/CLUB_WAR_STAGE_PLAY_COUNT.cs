namespace NetMessage;

public class CLUB_WAR_STAGE_PLAY_COUNT
{
    public int stageId;
    public byte playCount;
}
