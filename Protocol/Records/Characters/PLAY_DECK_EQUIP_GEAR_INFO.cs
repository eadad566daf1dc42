namespace NetMessage;

/// <summary>One worn gear slot of a play deck.</summary>
public class PLAY_DECK_EQUIP_GEAR_INFO
{
    public eGEAR_TYPE gearType;
    public int itemId;
    public int enchantCount;
}
