/*
 * Changes or opens a match box. Both answers return the box that now applies with the remaining
 * keys or coins, so the stored state can be overwritten.
 */
namespace NetMessage;

public sealed class sGAME_REQ_MATCH_BOX_CHANGE : AsyncSocketClass
{
    public eMATCH_BOX_CHANGE_TYPE changeType;
}

public sealed class sGAME_ANS_MATCH_BOX_CHANGE : Answer
{
    public eMATCH_BOX_TYPE resultBoxType;
    public byte resultBoxLevel;
    public ushort remainKeyCnt;
    /// <summary>
    /// The time of the last key charge goes with the key count above; take both together, or the
    /// next charge is worked out from the wrong start.
    /// </summary>
    public DBTIMESTAMP keyLastChargedTime = new();
}

public sealed class sGAME_REQ_MATCH_BOX_OPEN : AsyncSocketClass;

public sealed class sGAME_ANS_MATCH_BOX_OPEN : Answer
{
    public List<ITEM_INFO> rewards = [];
    public ushort remainCoinCnt;
    public eMATCH_BOX_TYPE newBoxType;
    public byte newBoxLv;
}
