namespace NetMessage;

/// <summary>A reference to one owned gear item: its gear kind and unique id.</summary>
public class GEAR_SIMPLE_INFO
{
    public eGEAR_TYPE gearType;
    public long itemUniqueId;
}
