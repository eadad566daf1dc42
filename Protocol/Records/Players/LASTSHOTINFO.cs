namespace NetMessage;

/// <summary>The last shot of one player on one ball of the current hole.</summary>
public class LASTSHOTINFO
{
    public long shotPlayerVexaKey; // account key of the shooter
    public byte shotCount; // shots so far
    public byte mapTile; // terrain of the ball (eTERRAIN_TYPE value)
    public float posX; // ball position x
    public float posY; // ball position y
    public float posZ; // ball position z
    public eSHOT_TYPE lastShotType;
    public bool isShotted; // the shot was taken
    public DBTIMESTAMP turnStartTime = new();
    public int firstShotBallIndex;
}
