namespace NetMessage;

/// <summary>One stack of gear pieces.</summary>
public class GEAR_PIECE
{
    public long itemUniqueId;
    public int itemId;
    public int itemCnt;
}
