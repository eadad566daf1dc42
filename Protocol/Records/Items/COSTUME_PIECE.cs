namespace NetMessage;

/// <summary>One stack of costume pieces.</summary>
public class COSTUME_PIECE
{
    public long itemUniqueId;
    public int itemId;
    public eITEM_RANK itemRank;
    public int itemCnt;
}
