namespace NetMessage;

/// <summary>How often the player bought in one limited shop group, and when last.</summary>
public class SHOP_BUY_LIMIT_INFO
{
    public int limitGroup;
    public ushort buyCount; // purchases counted in the current period
    public DBTIMESTAMP buyDate = new();
}
