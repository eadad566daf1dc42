namespace NetMessage;

/// <summary>One line of a purchase, as the shop screens hand it to the purchase request. It never travels itself.</summary>
public class BUY_LIST
{
    public byte shopSlotId;
    public ushort amount;
}
