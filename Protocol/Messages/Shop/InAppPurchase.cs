/*
 * Reports the outcome of an in-app cash purchase, with the shop position and updated buy limit.
 */
namespace NetMessage;

public sealed class sGAME_NOT_INAPP_BUY_CASH : AsyncSocketClass
{
    public sbyte ack;
    public ushort err;
    public byte shopPage;
    public byte shopCategory;
    public byte shopSlot;
    public SHOP_BUY_LIMIT_INFO shopBuyLimitInfo = new();

    /// <summary>
    /// Exposes err through the base property.
    /// </summary>
    public override ushort ErrorCode => err;
}
