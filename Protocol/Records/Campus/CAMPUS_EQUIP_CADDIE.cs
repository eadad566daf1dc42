namespace NetMessage;

public class CAMPUS_EQUIP_CADDIE
{
    public eCADDIE_TYPE caddieType;
    public bool duplicated;
}
