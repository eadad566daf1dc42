namespace NetMessage;

/// <summary>One owned character costume.</summary>
public class COSTUME
{
    public long itemUniqueId;
    public int costumeId;
    public byte costumeType; // costume part (eCOSTUME_TYPE value)
    public byte costumeRank; // rank (eITEM_RANK value)
    public byte costumeEquipCharSlot; // character slot that wears it; 255 when nobody wears it
    public int costumeCount; // count of copies owned
    public bool isLock;
}
