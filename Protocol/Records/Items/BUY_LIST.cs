namespace NetMessage;

/// <summary>
/// One shop purchase line (slot and amount) that the shop screens build and hand to the shop purchase request, which copies it into
/// the request record. No game-server message holds it as a field.
/// </summary>
public class BUY_LIST
{
    public byte shopSlotId;
    public ushort amount;
}
