namespace NetMessage;

/// <summary>The player's season pass state.</summary>
public class BIRDIE_PASS_INFO
{
    public byte birdiePassId;
    public int seasonPoint;
    public bool isBirdiePass; // the paid track is unlocked
    public int freeRewardLevel; // free-track rewards taken up to this level
    public int birdieRewardLevel; // paid-track rewards taken up to this level
}
