namespace NetMessage;

/// <summary>A reference to one owned gear item: its gear kind and unique id.</summary>
public class GEAR_SIMPLE_INFO
{
    public eGEAR_TYPE gearType; // gear kind (wood, iron, wedge, putter, club cover, club bag, golf ball)
    public long itemUniqueId;
}
