namespace NetMessage;

/// <summary>How often one workshop recipe was crafted, and when last.</summary>
public class WORKSHOP_LIMIT_INFO
{
    public long workShopTableID;
    public int currentCraftingCnt; // crafts counted in the current period
    public DBTIMESTAMP lastCraftingDate = new();
}
