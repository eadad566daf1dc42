/*
 * Handles gifts to friends, raising the friend limit, one-sided friend deletion and a money update
 * notice. Requests pair with ANS types derived from Answer, and the money notice stands alone so a
 * balance can change without a reply.
 */
namespace NetMessage;

public sealed class sGAME_REQ_FRIEND_GIFT : AsyncSocketClass
{
    public List<long> giftFriendVexaKeys = [];
}

public sealed class sGAME_ANS_FRIEND_GIFT : Answer
{
    public byte giftCount;
    public DBTIMESTAMP giftSendDate = new();
    /// <summary>
    /// Names the friends the answer applies to; compare it with the requested keys instead of
    /// assuming that they match.
    /// </summary>
    public List<long> giftFriendVexaKeys = [];
}

public sealed class sGAME_NOT_MONEY_UPDATE : AsyncSocketClass
{
    public eITEM_TYPE moneyType;
    public int moneyCount;
}

public sealed class sGAME_REQ_FRIEND_MAX_INCREMENT : AsyncSocketClass;

public sealed class sGAME_ANS_FRIEND_MAX_INCREMENT : Answer
{
    public byte maxFriendCount;
}

public sealed class sGAME_REQ_FRIEND_ONESIDE_DELETE : AsyncSocketClass
{
    public long deleteFriendVexaKey;
}

public sealed class sGAME_ANS_FRIEND_ONESIDE_DELETE : Answer
{
    public long deleteFriendVexaKey;
}
