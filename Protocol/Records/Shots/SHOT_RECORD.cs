namespace NetMessage;

/// <summary>A shot statistic increment reported with a single round.</summary>
public class SHOT_RECORD
{
    public byte type; // statistic kind (eSHOT_RECORD_TYPE value)
    public int[] shotCnt = new int[6]; // count per distance bucket (MAX_SHOT_PROFILE_COUNT)
}
