namespace NetMessage;

/// <summary>A shot statistic increment reported with a single round.</summary>
public class SHOT_RECORD
{
    public byte type;
    public int[] shotCnt = new int[6]; // count per distance bucket
}
