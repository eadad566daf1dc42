/*
 * Sells several items in one request under a single itemType and gearType; the answer repeats them
 * and adds the rewards.
 */
namespace NetMessage;

public sealed class sGAME_REQ_ITEM_SELL : AsyncSocketClass
{
    public byte itemType;
    public byte gearType;
    public List<long> itemUniqueId = [];
}

public sealed class sGAME_ANS_ITEM_SELL : Answer
{
    public byte itemType;
    public byte gearType;
    public List<long> itemUniqueId = [];
    public List<ITEM_INFO> rewardItem = [];
}
