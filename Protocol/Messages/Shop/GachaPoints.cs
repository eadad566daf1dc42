/*
 * Reads and redeems gacha points, kept separately per eGACHA_POINT_TYPE. Data, reward and update
 * messages all carry a fresh GACHA_POINT_CLIENT_INFO, so the client overwrites its state for that
 * type.
 */
namespace NetMessage;

public sealed class sGAME_REQ_GACHA_POINT_DATA : AsyncSocketClass
{
    public eGACHA_POINT_TYPE type;
}

public sealed class sGAME_ANS_GACHA_POINT_DATA : Answer
{
    public eGACHA_POINT_TYPE type;
    public GACHA_POINT_CLIENT_INFO info = new();
}

public sealed class sGAME_REQ_GACHA_POINT_REWARD : AsyncSocketClass
{
    public eGACHA_POINT_TYPE type;
    public int rewardID;
}

public sealed class sGAME_ANS_GACHA_POINT_REWARD : Answer
{
    /// <summary>
    /// Type and rewardID repeat the request, which ties the rewards to their claim.
    /// </summary>
    public eGACHA_POINT_TYPE type;
    public int rewardID;
    public GACHA_POINT_CLIENT_INFO info = new();
    public List<ITEM_INFO> rewards = [];
}

public sealed class sGAME_NOT_GACHA_POINT_UPDATE : AsyncSocketClass
{
    public eGACHA_POINT_TYPE type;
    public GACHA_POINT_CLIENT_INFO info = new();
}
