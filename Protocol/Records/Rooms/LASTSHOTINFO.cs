namespace NetMessage;

/// <summary>The last shot of one player on one ball of the current hole.</summary>
public class LASTSHOTINFO
{
    public long shotPlayerVexaKey; // account key of the shooter
    public byte shotCount;
    public byte mapTile; // terrain of the ball (eTERRAIN_TYPE value)
    public float posX;
    public float posY;
    public float posZ;
    public eSHOT_TYPE lastShotType;
    public bool isShotted;
    public DBTIMESTAMP turnStartTime = new();
    public int firstShotBallIndex;
}
