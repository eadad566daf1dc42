namespace NetMessage;

public class CLUB_WAR_EQUIP_GEAR
{
    public byte gearType;
    public long itemUniqueId;
}
