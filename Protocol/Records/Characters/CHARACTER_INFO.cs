namespace NetMessage;

/// <summary>One owned character (golfer) of the account.</summary>
public class CHARACTER_INFO
{
    public byte slotIndex; // character, an eCHAR_TYPE value
    public int rewardCnt; // character rewards received so far
    public int level;
    public int exp;
    public byte skillPoint;
    public byte naturePoint;
    public int specialGearGroupId;
    public byte costumeBookLevel;
}
