namespace NetMessage;

/// <summary>One worn gear slot of a play deck.</summary>
public class PLAY_DECK_EQUIP_GEAR_INFO
{
    public eGEAR_TYPE gearType; // gear kind of the slot
    public int itemId; // item table index of the worn gear
    public int enchantCount;
}
