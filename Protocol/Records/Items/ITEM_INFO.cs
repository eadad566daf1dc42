namespace NetMessage;

/// <summary>One owned item or one reward line, of any item kind.</summary>
public class ITEM_INFO
{
    public byte itemType; // item kind, an eITEM_TYPE value
    public byte subType; // kind within the item kind: the eGEAR_TYPE value for gear, the costume part for costumes
    public int itemCount; // count (for currencies the amount)
    public long itemUniqueId; // server unique id of the owned item (0 for plain reward lines)
    public int itemId;
    public byte itemRank; // rank, an eITEM_RANK value
    public int enchantCount;

    /// <summary>Power, control, impact, mental and putt, in tenths of a point.</summary>
    public short[] totalAbt = new short[5];

    public short[] abtBonus = new short[5]; // five bonus ability values, same order
    public byte equipCharSlot; // character slot that wears it; 255 when nobody wears it
    public DBTIMESTAMP expirationTime = new(); // expiry of a time-limited item (all zero: none)
}
