namespace NetMessage;

/// <summary>One owned gear item with its full stat breakdown.</summary>
public class GEARITEM
{
    public long itemUniqueId;
    public int itemId;
    public byte itemRank; // rank (eITEM_RANK value)
    public int enchantCount;
    public byte fittingLevel;

    /// <summary>Power, control, impact, mental and putt, in tenths of a point.</summary>
    public short[] totalAbt = new short[5];

    public short[] abtBonus = new short[5]; // bonus part of the abilities, same order
    public short[] abtEnchant = new short[5]; // enchant part of the abilities, same order
    public short[] abtFitting = new short[5]; // fitting part of the abilities, same order
    public byte isLock; // lock flag (non-zero: locked)
    public byte equipCharSlot; // character slot that wears it; 255 when nobody wears it
    public byte fittingCharSlot; // character slot the gear is fitted to; 255 when none
}
