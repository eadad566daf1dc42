namespace NetMessage;

public class CADDIE_FOOD
{
    public long itemUniqueId;
    public int itemId;
    public int itemCnt;
}
