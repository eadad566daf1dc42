namespace NetMessage;

public class HOLE_PLAY
{
    public long firstShotPlayerVexaKey;
    public DBTIMESTAMP startTime = new();
    public int ballIndex;
}
