namespace NetMessage;

/// <summary>One owned caddie.</summary>
public class CADDIE_INFO
{
    public byte slotIndex; // caddie, an eCADDIE_TYPE value
    public byte rank;
    public byte level;
    public int exp;
    public byte equipCharSlot; // character the caddie accompanies; 255 when none
    public byte statPoint;
    public byte[] abt = new byte[5]; // five caddie stat values
    public long[] skill = new long[3]; // skill per caddie skill slot (eCADDIE_SKILL_SLOT order)
    public int[] evolutionMissionCount = new int[2]; // progress of the two evolution missions (mission id n at index n-1)
}
