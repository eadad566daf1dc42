namespace NetMessage;

public class CLUB_WAR_CHAR_EQUIP_GEAR
{
    public CLUB_WAR_EQUIP_GEAR[] gearsInfo = NewRecords.Array<CLUB_WAR_EQUIP_GEAR>(7);
}
