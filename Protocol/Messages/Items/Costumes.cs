/*
 * Covers costumes from purchase through wearing, locking, combining and upgrading to the
 * collection book and costume pieces. Requests derive from AsyncSocketClass and answers from
 * Answer, and one notice reports book changes. Two kinds of id are in use and must not be mixed:
 * an int costumeId names a kind of costume, as when buying, while a long unique id names one owned
 * costume. Answers that consume something also return the payment or the remaining material, so
 * the client can correct its stock.
 */
namespace NetMessage;

public sealed class sGAME_REQ_COSTUME_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_COSTUME_INFO : Answer
{
    public List<COSTUME> costumes = [];
}

public sealed class sGAME_REQ_COSTUME_BUY : AsyncSocketClass
{
    /// <summary>
    /// Several costumes can be bought in one request, which is why the answer also returns lists of
    /// costumes and payments.
    /// </summary>
    public List<int> costumeId = [];
}

public sealed class sGAME_ANS_COSTUME_BUY : Answer
{
    public List<COSTUME> costume = [];
    public List<ITEM_INFO> payment = [];
    public int gainMileage;
}

public sealed class sGAME_REQ_COSTUME_EQUIP : AsyncSocketClass
{
    /// <summary>
    /// Four positions, valid indexes 0 to 3, each holding an owned costume's unique id. Unfilled
    /// positions are 0.
    /// </summary>
    public long[] equipCostumeUniqueId = new long[4];
    public byte equipCharSlot;
}

public sealed class sGAME_ANS_COSTUME_EQUIP : Answer
{
    public long[] equipCostumeUniqueId = new long[4];
    public byte equipCharSlot;
}

public sealed class sGAME_REQ_COSTUME_RELEASE : AsyncSocketClass
{
    public long[] releaseCostumeUniqueId = new long[4];
    /// <summary>
    /// Called equipCharSlot here but releaseCharSlot in the answer, so code copying the value
    /// across must map the two names by hand.
    /// </summary>
    public byte equipCharSlot;
}

public sealed class sGAME_ANS_COSTUME_RELEASE : Answer
{
    public long[] releaseCostumeUniqueId = new long[4];
    public byte releaseCharSlot;
}

public sealed class sGAME_REQ_COSTUME_LOCK : AsyncSocketClass
{
    /// <summary>
    /// Carries ids without a wanted lock state; the state that results is in the answer's status
    /// list.
    /// </summary>
    public List<long> costumeUniqueIdList = [];
}

public sealed class sGAME_ANS_COSTUME_LOCK : Answer
{
    public List<COSTUME_LOCK_STATUS> costumeLockStatusList = [];
}

public sealed class sGAME_REQ_COSTUME_COMBINE : AsyncSocketClass
{
    public eCOSTUME_COMBINE_TYPE combineType;
    /// <summary>
    /// Whole costumes and pieces are separate material lists, and either may be empty, so a handler
    /// must look at both.
    /// </summary>
    public List<COSTUME_SIMPLE_INFO> combineCostumeList = [];
    public List<COSTUME_PIECE> combineCostumePieceList = [];
}

public sealed class sGAME_ANS_COSTUME_COMBINE : Answer
{
    public eCOSTUME_COMBINE_TYPE combineType;
    public COSTUME combineResultCostume = new();
    /// <summary>
    /// What is left of the pieces, not what was used, so the receiver overwrites its counts. If 5
    /// of 8 pieces are used, this reports 3.
    /// </summary>
    public List<COSTUME_PIECE> remainPieceMaterials = [];
    public long ticketItemUniqueId;
    public int remainTicketCount;
}

public sealed class sGAME_REQ_COSTUME_UPGRADE : AsyncSocketClass
{
    public long costumeUniqueId;
}

public sealed class sGAME_ANS_COSTUME_UPGRADE : Answer
{
    public COSTUME resultCostume = new();
    /// <summary>
    /// Reports the costume used as material, which the request does not name, so the client knows
    /// which one to update.
    /// </summary>
    public COSTUME_SIMPLE_INFO materialCostume = new();
    public ITEM_SIMPLE_INFO payment = new();
}

public sealed class sGAME_REQ_COSTUME_BOOK_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_COSTUME_BOOK_INFO : Answer
{
    public List<int> costumeBookList = [];
    /// <summary>
    /// Separate from costumeBookList, so collected entries and completed ones can be told apart.
    /// </summary>
    public List<int> costumeBookCompleteList = [];
}

public sealed class sGAME_REQ_COSTUME_BOOK_COMPLETE : AsyncSocketClass
{
    public eCHAR_TYPE charType;
    public List<int> costumeBookCompleteGroup = [];
}

public sealed class sGAME_ANS_COSTUME_BOOK_COMPLETE : Answer
{
    public eCHAR_TYPE charType;
    public List<int> costumeBookCompleteGroup = [];
    /// <summary>
    /// Items granted for the completed groups; one list covers them all, without saying which group
    /// gave which item.
    /// </summary>
    public List<ITEM_INFO> completeReward = [];
}

public sealed class sGAME_REQ_COSTUME_BOOK_LEVELUP : AsyncSocketClass
{
    public eCHAR_TYPE charType;
}

public sealed class sGAME_ANS_COSTUME_BOOK_LEVELUP : Answer
{
    public eCHAR_TYPE charType;
    public byte costumeBookLevel;
}

public sealed class sGAME_NOT_COSTUME_BOOK_UPDATE : AsyncSocketClass
{
    /// <summary>
    /// Names the affected characters next to the updated book entries. The two lists are
    /// independent in this type, so do not assume equal lengths.
    /// </summary>
    public List<eCHAR_TYPE> charTypeList = [];
    public List<int> updateBookList = [];
}

public sealed class sGAME_REQ_COSTUME_PIECE_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_COSTUME_PIECE_INFO : Answer
{
    public List<COSTUME_PIECE> costumePieceInfo = [];
}
