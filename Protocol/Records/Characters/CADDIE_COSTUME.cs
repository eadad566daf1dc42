namespace NetMessage;

/// <summary>One owned caddie costume.</summary>
public class CADDIE_COSTUME
{
    public long itemUniqueId;
    public int costumeId;
    public byte costumeType; // costume part (eCADDIE_COSTUME value: head, body, bag)
    public byte costumeRank;
    public byte costumeEquipCaddieSlot; // caddie that wears it; 255 when none
}
