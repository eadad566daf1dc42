namespace NetMessage;

public class CAMPUS_ACTIVITY_CHAR_INFO
{
    public eCHAR_TYPE character;
    public CAMPUS_EQUIP_GEARS[] equipGears = NewRecords.Array<CAMPUS_EQUIP_GEARS>(7);
    public CAMPUS_EQUIP_CADDIE equipCaddie = new();
}
