namespace NetMessage;

/// <summary>A short reference to an owned item with its count, used for paid materials and costs.</summary>
public class ITEM_SIMPLE_INFO
{
    public eITEM_TYPE itemType;
    public eGEAR_TYPE gearType; // gear kind when the item is gear
    public long itemUniqueId;
    public int itemId;
    public int itemCount;
}
