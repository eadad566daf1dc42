namespace NetMessage;

/// <summary>One stack of a consumable (spend) item.</summary>
public class SPEND_ITEM
{
    public long itemUniqueId;
    public int spendId; // item table index of the consumable
    public int spendCnt; // count (used or owned, by message)
}
