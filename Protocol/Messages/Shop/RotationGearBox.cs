/*
 * Shows the gear on offer in a rotation season and sells boxes from it.
 */
namespace NetMessage;

public sealed class sGAME_REQ_ROTATION_GEAR_BOX_DATA : AsyncSocketClass;

public sealed class sGAME_ANS_ROTATION_GEAR_BOX_DATA : Answer
{
    public int rotationSeason;
    /// <summary>
    /// Fixed sizes: 7 legendary and 14 epic ids, zero until filled.
    /// </summary>
    public int[] legendaryGearIDs = new int[7];
    public int[] epicGearIDs = new int[14];
}

public sealed class sGAME_REQ_ROTATION_GEAR_BOX_BUY : AsyncSocketClass
{
    /// <summary>
    /// Ties the purchase to the season the client was shown.
    /// </summary>
    public int rotationSeason;
    public eROTATION_GEAR_BOX_TYPE type;
}

public sealed class sGAME_ANS_ROTATION_GEAR_BOX_BUY : Answer
{
    public ITEM_SIMPLE_INFO useItem = new();
    public List<ITEM_INFO> rewards = [];
}
