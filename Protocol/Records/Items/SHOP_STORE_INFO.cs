namespace NetMessage;

/// <summary>The daily store's current product groups and their reset time.</summary>
public class SHOP_STORE_INFO
{
    public int[] shopStoreID = new int[10]; // store product ids on offer
    public DBTIMESTAMP resetDate = new(); // time the offer was last renewed
}
