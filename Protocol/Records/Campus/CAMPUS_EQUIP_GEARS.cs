namespace NetMessage;

public class CAMPUS_EQUIP_GEARS
{
    public long uniqueId;
    public bool duplicated;
}
